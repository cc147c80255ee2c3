/*
 * Takes a text or term to a drawn mesh through stages: Text finds the string, Shaped shapes it in
 * a font, Layout fits it to the node's rectangle, and Draw makes the mesh. Each stage asks the one
 * before it and is remade when its inputs differ, which drops the stages built on it. Preferred
 * sizes come from the shaped text alone and leave the kept layout untouched. A label with a term
 * also listens for language changes from the time it is enabled until Disabled.
 */
#include "engine/text/Label.h"

#include "engine/assets/AssetField.h"
#include "engine/draw/DrawContext.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Fonts.h"
#include "engine/text/TermSource.h"
#include "engine/text/TextMesh.h"

namespace Engine {

/// Each stage remembers what it was made from, so no setter, clip or clone has to know which stages it spoils.
struct Label::Cache {
  std::string source;
  bool isRich;
  ShapedText shaped;
  std::optional<TextLayout> layout;
  std::optional<TextMesh> mesh;
};

Label::Label(TextFit fit) : fit(fit) {}

Label::~Label() = default;

const std::string& Label::Text() const {
  // Translation waits until the text is read. With no TermSource, translatedTerm stays unequal to
  // the term, so a later call tries again.
  if (!term.empty() && translatedTerm != term && !TermSource::IsNull()) {
    text = TermSource::I().Translate(term);
    translatedTerm = term;
  }
  return text;
}

void Label::SetText(std::string value) {
  // The term goes first, or Text could later replace the new value with a translation. TextSet
  // runs even if the value is the same as before.
  term.clear();
  Change(text, std::move(value));
  TextSet();
}

std::string Label::PlainText() const { return StyledText::Parse(Text(), isRichText).Plain(); }

void Label::SetTerm(std::string key) {
  term = std::move(key);
  text.clear();
  // An inactive label does not subscribe here; Enabled does that later.
  if (IsActiveAndEnabled()) FollowLanguage();
  Localize();
}

float Label::FontSize() const { return fit == TextFit::None ? fontSize : Layout().FontSize(); }

float Label::PreferredWidth() const { return Shaped().Break(FrameIn({}).fontSize).size.x; }

float Label::PreferredHeight() const {
  TextFrame frame = FrameIn(GetNode().LocalRect());
  frame.box.height = 0;
  return TextLayout::Break(Shaped(), frame, frame.fontSize).size.y;
}

bool Label::Overflows() const { return Layout().Overflows(); }

std::optional<std::string> Label::LinkAt(Vec2 worldPoint) const {
  const Vec2 point = GetNode().LocalToWorld().Inverse() * worldPoint;
  const int character = Layout().CharacterAt(point);
  // Characters not yet revealed cannot be hit, though they have places in the layout. With 3
  // visible, indexes 0 to 2 count.
  if (character < 0 || character >= visibleCharacters) return {};
  const StyledText& styled = Shaped().Styled();
  const int link = styled.StyleAt(character).link;
  return link < 0 ? std::nullopt : std::optional(styled.links[link]);
}

const TextLayout& Label::Layout() const {
  // Reading the rectangle may arrange the node, which measures this label, so it comes first.
  const TextFrame frame = FrameIn(GetNode().LocalRect());
  // This must precede any use of the cache, which it may create or replace. A replaced cache has
  // no layout, so the test below then makes one.
  const ShapedText& shaped = Shaped();
  if (!cache->layout || cache->layout->Frame() != frame) {
    cache->layout.emplace(shaped, frame);
    // The mesh was made from the old layout, and Draw compares only looks, so it would not notice
    // the change.
    cache->mesh.reset();
  }
  return *cache->layout;
}

LayoutSizes Label::Measure(int axis) { return {.preferred = axis == 0 ? PreferredWidth() : PreferredHeight()}; }

void Label::Fields(FieldList& field) {
  Graphic::Fields(field);
  field("text", text);
  field("term", term);
  field("rich", isRichText);
  field("fontSize", fontSize);
  field("maxSize", maxSize);
  field("autoSize", fit);
  field("align", alignment);
  field("wrap", wraps);
  field("lineSpacing", lineSpacing);
  field("weight", weight);
  field("locale", locale);
  field("outline", outlineWidth);
  field("outlineColor", outlineColor);
  field("sprites", sprites);
}

void Label::FieldsChanged() {
  // Fields may have brought in a term after the label was enabled, so the subscription is tried
  // again.
  if (IsActiveAndEnabled()) FollowLanguage();
  InvalidateLayout();
}

void Label::Enabled() {
  if (term.empty()) return;
  FollowLanguage();
  // The language may have changed while the label was disabled and not subscribed, so any earlier
  // translation counts as stale.
  Localize();
}

void Label::Disabled() {
  // The exchange clears the flag even if the TermSource is already gone, so enabling the label
  // again can subscribe anew.
  if (std::exchange(isFollowingLanguage, false) && !TermSource::IsNull()) {
    TermSource::I().OnLanguageChanged.Unsubscribe(this);
  }
}

void Label::Draw(DrawContext& context) {
  const float alpha = GetColor().a * context.alpha;
  // Leaving here spares invisible and empty labels the shaping and layout.
  if (alpha <= 0 || Text().empty()) return;

  const TextLayout& layout = Layout();
  // The look takes the colour at full alpha, and the real alpha goes into the tint below, so a
  // fade reuses the mesh instead of remaking it every frame.
  const TextMesh::Look look{GetColor().WithAlpha(1), GetGradient(), IsGrey(), OutlineWidth(), visibleCharacters};
  if (!cache->mesh || cache->mesh->UsedLook() != look) cache->mesh.emplace(layout, look, sprites);

  // The label's colour is in the mesh already, where colour tags can take its place.
  Paint paint = PaintFor(context);
  paint.tint = Color::White().WithAlpha(alpha);
  cache->mesh->Draw(context.list, context.transform, paint, outlineColor);
}

void Label::FollowLanguage() {
  // The flag keeps this to one subscription, however often SetTerm, Enabled and FieldsChanged call
  // it.
  if (isFollowingLanguage || term.empty() || TermSource::IsNull()) return;
  isFollowingLanguage = true;
  TermSource::I().OnLanguageChanged.Subscribe(this, [this] {
    // SetText clears the term but keeps the subscription, so a label with a plain text must ignore
    // the event.
    if (!term.empty()) Localize();
  });
}

void Label::Localize() {
  // Makes Text translate again when next read, even if the term is the same.
  translatedTerm.clear();
  InvalidateLayout();
  TextSet();
}

TextFrame Label::FrameIn(const Rect& box) const {
  return {box, fit == TextFit::None ? fontSize : MaxSize(), fit, alignment, wraps, lineSpacing};
}

const ShapedText& Label::Shaped() const {
  // Asking for the font each time is how a label with no locale of its own notices a new language:
  // another font has another address, which fails the test below.
  Font& font = Fonts::I().Get(weight, locale);
  if (!cache || cache->source != Text() || cache->isRich != isRichText || &cache->shaped.UsedFont() != &font) {
    // Replacing the whole cache also discards the layout and mesh made from the old shaping.
    cache = std::make_unique<Cache>(Text(), isRichText, ShapedText(StyledText::Parse(Text(), isRichText), font));
  }
  return cache->shaped;
}

}  // namespace Engine
