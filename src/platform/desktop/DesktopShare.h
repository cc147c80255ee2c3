/*
 * Shows the text in a sheet and copies it to the clipboard unless the sheet is dismissed; a
 * payload without text still answers true once confirmed.
 */
#pragma once

#include "engine/device/Device.h"
#include "platform/desktop/sheets/Sheet.h"
#include "platform/share/ShareSheet.h"

namespace com::tolvek {

/// Shares a text by way of the clipboard.
class DesktopShare : public ShareSheet {
 public:
  Task<bool> Commit(Payload payload) override {
    Sheet& sheet = Sheet::Open("ShareSheet");
    sheet.SetDetail(payload.text.value_or(""));
    if (co_await sheet.Answer() == Sheet::Dismissed) co_return false;
    if (payload.text) Device::I().SetClipboard(*payload.text);
    co_return true;
  }
};

}  // namespace com::tolvek
