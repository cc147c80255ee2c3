/*
 * Wraps HarfBuzz for one font face: which characters it has, how text becomes placed glyphs, and
 * the outline of a glyph as straight edges. Everything leaves here in ems, scaled by the `unit`
 * that the constructor reads from the font. Outlines go through `Flattener`, whose callbacks
 * follow the pen and split each curve. The shaping buffer is shared by all calls to `Shape`, so
 * two must not run at once on the same face.
 */
#include "engine/text/font/FontFace.h"

#include <hb.h>

#include <array>
#include <utility>

#include "engine/base/ContentError.h"

namespace Engine {
namespace {

/// Turns the curves of an outline into edges that stray from them by less than anyone could see.
class Flattener {
 public:
  explicit Flattener(float unit) : unit(unit) {}

  // Gives its edges away, so it can only be called on a flattener that is about to go.
  std::vector<Edge> Run(hb_font_t* font, std::uint32_t glyph) && {
    // Built once and shared by all fonts: the callbacks hold no state and find their flattener
    // through `self`.
    static hb_draw_funcs_t* const steps = MakeSteps();
    hb_font_get_glyph_shape(font, glyph, steps, this);
    return std::move(edges);
  }

 private:
  // In ems, as the points are scaled before they are compared with it.
  static constexpr float Tolerance = 0.0015f;

  static hb_draw_funcs_t* MakeSteps() {
    using Funcs = hb_draw_funcs_t*;
    using State = hb_draw_state_t*;
    Funcs steps = hb_draw_funcs_create();
    const auto move = [](Funcs, void* self, State, float x, float y, void*) { From(self).Move({x, y}); };
    const auto line = [](Funcs, void* self, State, float x, float y, void*) { From(self).Curve({{x, y}}); };
    const auto conic = [](Funcs, void* self, State, float ax, float ay, float x, float y, void*) {
      From(self).Curve({{ax, ay}, {x, y}});
    };
    const auto cubic = [](Funcs, void* self, State, float ax, float ay, float bx, float by, float x, float y, void*) {
      From(self).Curve({{ax, ay}, {bx, by}, {x, y}});
    };
    hb_draw_funcs_set_move_to_func(steps, move, nullptr, nullptr);
    hb_draw_funcs_set_line_to_func(steps, line, nullptr, nullptr);
    hb_draw_funcs_set_quadratic_to_func(steps, conic, nullptr, nullptr);
    hb_draw_funcs_set_cubic_to_func(steps, cubic, nullptr, nullptr);
    return steps;
  }

  static Flattener& From(void* self) { return *static_cast<Flattener*>(self); }

  // Points come in font units. The last of a contour is its first again.
  void Move(Vec2 to) { pen = to * unit; }

  // Takes lines, conics and cubics alike: the number of controls is the degree, and the pen is the
  // first point.
  void Curve(std::initializer_list<Vec2> controls) {
    std::array<Vec2, 4> points{pen};
    int degree = 0;
    for (const Vec2 control : controls) points[++degree] = control * unit;
    float bend = 0;
    // The largest second difference of the points tells how far the curve bends; a line has none
    // and stays whole.
    for (int i = 2; i <= degree; ++i) bend = std::max(bend, (points[i] - points[i - 1] * 2 + points[i - 2]).Length());

    // The error shrinks with the square of the number of pieces. A conic with a bend of 0.06 gives
    // the root of 10, so 4 pieces.
    const int pieces = std::max(1, CeilToInt(std::sqrt(degree * (degree - 1) * bend / (8 * Tolerance))));
    for (int piece = 1; piece < pieces; ++piece) {
      std::array<Vec2, 4> mix = points;
      // De Casteljau's method: mixing neighbours until one point is left gives the point on the
      // curve.
      for (int left = degree; left > 0; --left) {
        for (int i = 0; i < left; ++i) mix[i] = Lerp(mix[i], mix[i + 1], static_cast<float>(piece) / pieces);
      }
      LineTo(mix[0]);
    }
    // The exact end point is used instead of a computed one, so that contours close without a gap.
    LineTo(points[degree]);
  }

  void LineTo(Vec2 to) {
    // Steps that go nowhere leave no edge.
    if (to != pen) edges.push_back({std::exchange(pen, to), to});
  }

  float unit;
  Vec2 pen;
  std::vector<Edge> edges;
};

}  // namespace

// Owns the HarfBuzz objects and, as a member, also frees them when the constructor of `FontFace`
// throws.
struct FontFace::Shaper {
  ~Shaper() {
    hb_buffer_destroy(buffer);
    hb_font_destroy(font);
  }

  hb_font_t* font = nullptr;
  hb_buffer_t* buffer = hb_buffer_create();
  float unit = 0;  ///< Ems per font unit.
};

FontFace::FontFace(const std::string& file, int index, float thickening)
    : shaper(std::make_unique<Shaper>()), thickening(thickening) {
  hb_blob_t* blob = hb_blob_create_from_file(file.c_str());
  hb_face_t* face = hb_face_create(blob, index);
  // HarfBuzz answers a file it cannot read with an empty face instead of an error, so the glyph
  // count tells.
  const bool isUsable = hb_face_get_glyph_count(face) > 0;
  shaper->font = hb_font_create(face);
  shaper->unit = 1.f / static_cast<float>(hb_face_get_upem(face));
  // The font holds its own reference to the face, and the face to the blob, so these can go. It
  // happens before the throw, which would otherwise leak them.
  hb_face_destroy(face);
  hb_blob_destroy(blob);
  if (!isUsable) throw ContentError(file + ": the font is missing or unreadable");
}

FontFace::~FontFace() = default;

bool FontFace::Has(char32_t character) const {
  hb_codepoint_t glyph = 0;
  return hb_font_get_nominal_glyph(shaper->font, character, &glyph);
}

// Appends to `glyphs` and keeps what is there, as `Font::Shape` gathers several stretches in one
// list.
void FontFace::Shape(std::u32string_view text, int first, int count, const std::string& locale,
                     std::vector<Glyph>& glyphs) {
  // Without ligatures, letters can be revealed and coloured one at a time.
  static constexpr hb_feature_t NoLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END};

  hb_buffer_t* buffer = shaper->buffer;
  // Also forgets direction, language and script, which is why they are set anew for every call.
  hb_buffer_clear_contents(buffer);
  // Text around the range is given as context but yields no glyphs.
  hb_buffer_add_utf32(buffer, reinterpret_cast<const std::uint32_t*>(text.data()), static_cast<int>(text.size()), first,
                      count);
  hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
  hb_buffer_set_language(buffer, hb_language_from_string(locale.c_str(), -1));
  // Fills in only what is still unset, here the script, so it must follow the two calls above.
  hb_buffer_guess_segment_properties(buffer);
  hb_shape(shaper->font, buffer, &NoLigatures, 1);

  unsigned length = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &length);
  const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, nullptr);
  const float unit = shaper->unit;
  for (unsigned i = 0; i < length; ++i) {
    const hb_glyph_position_t& at = positions[i];
    // The cluster is the character's index in the whole text. Thickening widens each advance, so
    // 500 of 1000 units with 0.02 make 0.52 em, but marks without an advance keep none and stay on
    // their letter.
    glyphs.push_back({this,
                      infos[i].codepoint,
                      static_cast<int>(infos[i].cluster),
                      at.x_advance == 0 ? 0 : at.x_advance * unit + thickening,
                      {at.x_offset * unit, at.y_offset * unit}});
  }
}

// The edges come without thickening, which `DistanceField::Of` takes separately.
std::vector<Edge> FontFace::Outline(std::uint32_t glyph) const {
  return Flattener(shaper->unit).Run(shaper->font, glyph);
}

}  // namespace Engine
