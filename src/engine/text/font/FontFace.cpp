#include "engine/text/font/FontFace.h"

#include <freetype/freetype.h>
#include <freetype/ftoutln.h>
#include <hb.h>

#include "engine/base/ContentError.h"

namespace Engine {
namespace {

/// Turns the curves of an outline into edges that stray from them by less than anyone could see.
class Flattener {
 public:
  explicit Flattener(float unit) : unit(unit) {}

  std::vector<Edge> Run(FT_Outline& outline) && {
    using Point = const FT_Vector*;
    const FT_Outline_Funcs steps{
        .move_to = [](Point to, void* self) { return From(self).Move(to); },
        .line_to = [](Point to, void* self) { return From(self).Curve({to}); },
        .conic_to = [](Point a, Point to, void* self) { return From(self).Curve({a, to}); },
        .cubic_to = [](Point a, Point b, Point to, void* self) { return From(self).Curve({a, b, to}); },
        .shift = 0,
        .delta = 0};
    FT_Outline_Decompose(&outline, &steps, this);
    return std::move(edges);
  }

 private:
  static constexpr float Tolerance = 0.0015f;

  static Flattener& From(void* self) { return *static_cast<Flattener*>(self); }
  Vec2 ToEms(const FT_Vector* p) const { return Vec2{static_cast<float>(p->x), static_cast<float>(p->y)} * unit; }

  int Move(const FT_Vector* to) {
    pen = ToEms(to);
    return 0;
  }

  int Curve(std::initializer_list<const FT_Vector*> controls) {
    std::array<Vec2, 4> points{pen};
    int degree = 0;
    for (const FT_Vector* control : controls) points[++degree] = ToEms(control);
    float bend = 0;
    for (int i = 2; i <= degree; ++i) bend = std::max(bend, (points[i] - points[i - 1] * 2 + points[i - 2]).Length());

    const int pieces = std::max(1, CeilToInt(std::sqrt(degree * (degree - 1) * bend / (8 * Tolerance))));
    for (int piece = 1; piece < pieces; ++piece) {
      std::array<Vec2, 4> mix = points;
      for (int left = degree; left > 0; --left) {
        for (int i = 0; i < left; ++i) mix[i] = Lerp(mix[i], mix[i + 1], static_cast<float>(piece) / pieces);
      }
      LineTo(mix[0]);
    }
    LineTo(points[degree]);
    return 0;
  }

  void LineTo(Vec2 to) {
    if (to != pen) edges.push_back({std::exchange(pen, to), to});
  }

  float unit;
  Vec2 pen;
  std::vector<Edge> edges;
};

}  // namespace

struct FontFace::Libraries {
  ~Libraries() {
    FT_Done_FreeType(freeType);
    hb_buffer_destroy(buffer);
    hb_font_destroy(font);
  }

  FT_Library freeType = nullptr;
  FT_Face face = nullptr;
  hb_font_t* font = nullptr;
  hb_buffer_t* buffer = hb_buffer_create();
  float unit = 0;  ///< Ems per font unit.
};

FontFace::FontFace(const std::string& file, int index, float thickening)
    : libraries(std::make_unique<Libraries>()), thickening(thickening) {
  if (FT_Init_FreeType(&libraries->freeType) ||
      FT_New_Face(libraries->freeType, file.c_str(), index, &libraries->face)) {
    throw ContentError(file + ": the font is missing or unreadable");
  }
  libraries->unit = 1.f / libraries->face->units_per_EM;
  hb_blob_t* blob = hb_blob_create_from_file(file.c_str());
  hb_face_t* face = hb_face_create(blob, index);
  libraries->font = hb_font_create(face);
  hb_face_destroy(face);
  hb_blob_destroy(blob);
}

FontFace::~FontFace() = default;

bool FontFace::Has(char32_t character) const {
  hb_codepoint_t glyph = 0;
  return hb_font_get_nominal_glyph(libraries->font, character, &glyph);
}

void FontFace::Shape(std::u32string_view text, int first, int count, const std::string& locale,
                     std::vector<Glyph>& glyphs) {
  // Without ligatures, letters can be revealed and coloured one at a time.
  static constexpr hb_feature_t NoLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END};

  hb_buffer_t* buffer = libraries->buffer;
  hb_buffer_clear_contents(buffer);
  hb_buffer_add_utf32(buffer, reinterpret_cast<const std::uint32_t*>(text.data()), static_cast<int>(text.size()), first,
                      count);
  hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
  hb_buffer_set_language(buffer, hb_language_from_string(locale.c_str(), -1));
  hb_buffer_guess_segment_properties(buffer);
  hb_shape(libraries->font, buffer, &NoLigatures, 1);

  unsigned length = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &length);
  const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, nullptr);
  const float unit = libraries->unit;
  for (unsigned i = 0; i < length; ++i) {
    const hb_glyph_position_t& at = positions[i];
    glyphs.push_back({this,
                      infos[i].codepoint,
                      static_cast<int>(infos[i].cluster),
                      at.x_advance == 0 ? 0 : at.x_advance * unit + thickening,
                      {at.x_offset * unit, at.y_offset * unit}});
  }
}

std::vector<Edge> FontFace::Outline(std::uint32_t glyph) const {
  if (FT_Load_Glyph(libraries->face, glyph, FT_LOAD_NO_SCALE)) return {};
  return Flattener(libraries->unit).Run(libraries->face->glyph->outline);
}

}  // namespace Engine
