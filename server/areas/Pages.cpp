#include "server/areas/Areas.h"
#include "server/base/Router.h"
#include "server/base/Texts.h"

namespace Server {

void ServePages(Router& router) {
  router.Page("/prod/html/help/*/index.html", "help");
  router.Page("/prod/html/help/*/about_reincarnation.html", "reincarnation");
  router.Page("/prod/html/help/*/about_reincarnation_dungeon.html", "previous_life_dungeon");
  router.Page("/prod/html/help/*/about_collabomission.html", "partner_apps");
  router.Page("/prod/html/info/*/welcome.html", "welcome");
  router.Page("/prod/html/info/*/calendar.html", "calendar");
  router.Page("/html/prod/*/terms/license_*.html", "terms");
  router.Page("/html/prod/*/terms/privacypolicy_*.html", "privacy");
  router.Page("/games-support-*/", "support");
  router.Page("/store/apps/details", "store");
  router.Raw("GET /style.css", Access::Browser, [](Call&) {
    return Response{.contentType = "text/css; charset=utf-8", .body = std::string(Texts::File("style.css"))};
  });
}

}  // namespace Server
