#include "server/areas/Areas.h"
#include "server/base/Router.h"
#include "server/base/Texts.h"

namespace Server {
namespace {

Router::PageMaker Html(const char* name) {
  return [name](std::string_view language) { return Response::Html(Texts::Page(name, language)); };
}

}  // namespace

void ServePages(Router& router) {
  router.Page("/prod/html/help/*/index.html", Html("help"));
  router.Page("/prod/html/help/*/about_reincarnation.html", Html("reincarnation"));
  router.Page("/prod/html/help/*/about_reincarnation_dungeon.html", Html("previous_life_dungeon"));
  router.Page("/prod/html/help/*/about_collabomission.html", Html("partner_apps"));
  router.Page("/prod/html/info/*/welcome.html", Html("welcome"));
  router.Page("/prod/html/info/*/calendar.html", Html("calendar"));
  router.Page("/html/prod/*/terms/license_*.html", Html("terms"));
  router.Page("/html/prod/*/terms/privacypolicy_*.html", Html("privacy"));
  router.Page("/games-support-*/", Html("support"));
  router.Page("/store/apps/details", Html("store"));
  // A page names it as it lies beside the folder of its language, and so asks for it somewhere else at each address.
  router.Page("*/style.css", [](std::string_view) {
    return Response{.contentType = "text/css; charset=utf-8", .body = Texts::File("style.css")};
  });
}

}  // namespace Server
