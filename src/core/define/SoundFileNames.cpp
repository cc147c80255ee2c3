#include <algorithm>
#include <utility>

#include "core/define/BgmDefine.h"
#include "core/define/Define.h"
#include "core/define/SeDefine.h"
#include "core/localization/Localization.h"

namespace Vessil::Define {
namespace {

constexpr std::pair<SeDefine, const char*> SeFileNames[] = {
    {SeDefine::None, "SE0001"},
    {SeDefine::CommonButtonOk, "SE0001"},
    {SeDefine::CommonButtonBeep, "SE0002"},
    {SeDefine::CommonDialogOpen, "SE0003"},
    {SeDefine::CommonDialogClose, "SE0004"},
    {SeDefine::CommonScroll, "SE0005"},
    {SeDefine::Reinforce1, "SE0006"},
    {SeDefine::Reinforce2, "SE0007"},
    {SeDefine::Reinforce3, "SE0008"},
    {SeDefine::Reinforce4, "SE0009"},
    {SeDefine::Equip, "SE0010"},
    {SeDefine::GetHiddenTreasure, "SE0011"},
    {SeDefine::LimitBreakHiddenTreasure, "SE0012"},
    {SeDefine::GetGuardianGacha, "SE0012"},
    {SeDefine::ComradeLevelUp, "SE0013"},
    {SeDefine::KnowledgeSelect, "SE0014"},
    {SeDefine::GetComrade, "SE0015a"},
    {SeDefine::LevelUpKizunaBoost, "SE0016"},
    {SeDefine::ChallengeDungeon, "SE0017"},
    {SeDefine::StartAdventure, "SE0018"},
    {SeDefine::StartTraining, "SE0019"},
    {SeDefine::StartResearch, "SE0020a"},
    {SeDefine::FailureResearch, "SE0020b"},
    {SeDefine::StartCanning, "SE0021"},
    {SeDefine::CollectItem1, "SE0022a"},
    {SeDefine::CollectItem2, "SE0022b"},
    {SeDefine::AppearanceDelivery, "SE0023"},
    {SeDefine::GetRewardRare, "SE0024"},
    {SeDefine::GetRewardSuperRare, "SE0025"},
    {SeDefine::GetRewardUltraSuperRare, "SE0026"},
    {SeDefine::GachaRewardRare, "SE0027"},
    {SeDefine::IntroductionGacha, "SE0027a"},
    {SeDefine::StartGacha, "SE0027b"},
    {SeDefine::GachaRewardSuperRare, "SE0028"},
    {SeDefine::GachaRewardUltraSuperRare, "SE0029"},
    {SeDefine::GachaRewardUltraSuperRareSlow, "SE0029a"},
    {SeDefine::RankUpRankingBattle, "SE0030"},
    {SeDefine::RankDownRankingBattle, "SE0031"},
    {SeDefine::HeroAttack1, "SE0032"},
    {SeDefine::HeroAttack2, "SE0032b"},
    {SeDefine::HeroAttack3, "SE0032c"},
    {SeDefine::ComradeAttack, "SE0033"},
    {SeDefine::ComradeAttackHit, "SE0034"},
    {SeDefine::EnemyAttack, "SE0035"},
    {SeDefine::EnemyAttackHit, "SE0036"},
    {SeDefine::EnemyDead, "SE0037"},
    {SeDefine::EnemyBossDead, "SE0038"},
    {SeDefine::EnemyBossDirection, "SE0039"},
    {SeDefine::StageClear, "SE0040"},
    {SeDefine::Defeat, "SE0041"},
    {SeDefine::CatPunch, "SE0042"},
    {SeDefine::QuilloAttackStart, "SE0043a"},
    {SeDefine::QuilloAttackHit, "SE0043b"},
    {SeDefine::CannonAppearance, "SE0044a"},
    {SeDefine::CannonFiring, "SE0044b"},
    {SeDefine::BombExplosion, "SE0044c"},
    {SeDefine::CannonExit, "SE0044d"},
    {SeDefine::FlySwatter, "SE0045"},
    {SeDefine::LaserBeamMachineAppearance, "SE0046"},
    {SeDefine::LaserBeamLoop, "SE0046a_LOOP"},
    {SeDefine::LaserBeamMachineExit, "SE0046b"},
    {SeDefine::Thunder, "SE0047"},
    {SeDefine::KobanFiring, "SE0048a"},
    {SeDefine::KobanHit, "SE0048b"},
    {SeDefine::BirdStrikeStart, "SE0049a"},
    {SeDefine::BirdStrikeHit, "SE0049b"},
    {SeDefine::BirdStrikeExplosion, "SE0049c"},
    {SeDefine::HotWindStart, "SE0050"},
    {SeDefine::HotWindLoop, "SE0050a_LOOP"},
    {SeDefine::UFOAppearance, "SE0051a"},
    {SeDefine::UFOLightUp, "SE0051b"},
    {SeDefine::UFOExit, "SE0051c"},
    {SeDefine::SludgeAppearance, "SE0052a"},
    {SeDefine::SludgeFiring, "SE0052b"},
    {SeDefine::GasExplosion, "SE0052c"},
    {SeDefine::SpunYarn, "SE0053"},
    {SeDefine::DragonBreathFiring, "SE0054a"},
    {SeDefine::DragonAppearance, "SE0054b"},
    {SeDefine::MeteorAppearance, "SE0055a"},
    {SeDefine::MeteorExplosion, "SE0055b"},
    {SeDefine::RatsLikeTigers, "SE0056_LOOP"},
    {SeDefine::Grudge, "SE0057"},
    {SeDefine::Lion, "SE0058"},
    {SeDefine::Tornado, "SE0059"},
    {SeDefine::Supernova, "SE0060"},
    {SeDefine::DestroyMelodyHit, "SE0061"},
    {SeDefine::ViolinLoop, "SE0061a_LOOP"},
    {SeDefine::ViolinAppearance, "SE0061b"},
    {SeDefine::DestroyMelodyFly, "SE0061c"},
    {SeDefine::SummonGenie, "SE0062"},
    {SeDefine::QuilloBurstAppearance, "SE0063a"},
    {SeDefine::QuilloBurstExplosion, "SE0063b"},
    {SeDefine::GlitteringStarsAppearance, "SE0064a"},
    {SeDefine::GlitteringStarsHit, "SE0064b"},
    {SeDefine::ComradeEvolution, "SE0068"},
    {SeDefine::LoginBonusStamp, "SE0069"},
    {SeDefine::CompleteTraining, "SE0070"},
    {SeDefine::OpenRankingBattle, "SE0071"},
    {SeDefine::ScoreRankingBattle, "SE0071a"},
    {SeDefine::SpunYarnHit, "SE0072"},
    {SeDefine::ReleaseKizunaBoost, "SE0073"},
    {SeDefine::NewAdventureArea, "SE0074"},
    {SeDefine::TimeUp, "SE0075"},
    {SeDefine::TitleTap, "SE0076"},
    {SeDefine::Tab, "SE0077"},
    {SeDefine::Select, "SE0078"},
    {SeDefine::ChangeCollection, "SE0079"},
    {SeDefine::NormalTreasureOpen, "SE0080"},
    {SeDefine::EpicTreasureOpen, "SE0081"},
    {SeDefine::UltimateTreasureOpen, "SE0082"},
    {SeDefine::Reincarnation3, "SE0083"},
    {SeDefine::PreviousLifeDungeon2, "SE0083"},
    {SeDefine::Reincarnation4, "SE0084"},
    {SeDefine::Talk, "SE0085"},
    {SeDefine::GetItem, "SE0086"},
    {SeDefine::GameSpeedUp, "SE0087"},
    {SeDefine::GetSacredTreasure, "SE0088"},
    {SeDefine::Reincarnation1, "SE0089"},
    {SeDefine::Reincarnation2, "SE0090"},
    {SeDefine::PreviousLifeDungeon1, "SE0091"},
    {SeDefine::DungeonSkip2, "SE0092"},
    {SeDefine::DungeonSkip1, "SE0093"},
    {SeDefine::OpenSlot, "SE0094"},
};

const char* PrologueFileName() {
  switch (Localization::Language()) {
    case LocalizeType::Japanese: return "OP_JP";
    case LocalizeType::Korean: return "OP_KR";
    case LocalizeType::TraditionalChinese:
    case LocalizeType::SimplifiedChinese: return "OP_TW";
    default: return "OP_EN";
  }
}

}  // namespace

std::string FileName(SeDefine se) {
  if (se == SeDefine::Prologue) return PrologueFileName();
  const auto* entry = std::ranges::find(SeFileNames, se, [](const auto& known) { return known.first; });
  return entry != std::end(SeFileNames) ? entry->second : "SE0001";
}

std::string FileName(BgmDefine bgm) {
  switch (bgm) {
    case BgmDefine::Bgm2: return "BGM0002";
    case BgmDefine::Bgm3: return "BGM0003";
    default: return "BGM0001";
  }
}

}  // namespace Vessil::Define
