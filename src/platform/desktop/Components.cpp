/*
 * Registers the component types of the desktop sheets and the page view. Sheet is among them
 * because some sheets are opened as plain Sheet.
 */
#include "platform/desktop/Components.h"

#include "engine/scene/ComponentRegistry.h"
#include "platform/desktop/browser/PageView.h"
#include "platform/desktop/sheets/AdCard.h"
#include "platform/desktop/sheets/OfferRow.h"
#include "platform/desktop/sheets/SheetButton.h"

namespace com::tolvek {

void RegisterDesktopComponents(ComponentRegistry& registry) {
  registry.Add<Sheet, SheetButton, AdCard, OfferRow, PageView>();
}

}  // namespace com::tolvek
