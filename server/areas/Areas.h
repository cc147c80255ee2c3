#pragma once

#include <string>

namespace Server {

class Router;
struct Call;

// Each area adds its routes, and lives in the file of its name.
void ServeAccountLinks(Router& router);
void ServeApp(Router& router);
void ServeCooperation(Router& router);
void ServeDeletion(Router& router);
void ServeDeveloperSaves(Router& router);
void ServeInvitations(Router& router);
void ServeMailbox(Router& router);
void ServePages(Router& router);
void ServePartnerMissions(Router& router);
void ServeRanking(Router& router);
void ServeSaves(Router& router);
void ServeSignIn(Router& router);
void ServeTransfers(Router& router);
void ServeUsers(Router& router);

// What one area asks of another.
void SendWelcomeLetter(Call& call, const std::string& user);
void FinishAbandonedDeletions(Call& call);
/// Refuses a user who has no cloud save.
std::string IssueTransferNumber(Call& call, const std::string& user);

}  // namespace Server
