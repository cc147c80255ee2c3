/*
 * Maps sound effects and music tracks to the names of their files, given without folder or
 * extension. Both lookups are plain switches that hold no state, and both end in a usable name for
 * a value they do not list. The prologue is the one sound whose file depends on the display
 * language, which is read afresh at each call.
 */
#include "core/define/BgmDefine.h"
#include "core/define/Define.h"
#include "core/define/SeDefine.h"
#include "core/localization/Localization.h"

namespace Vessil::Define {
namespace {

// Both Chinese languages share one recording, and languages without their own use the English one.
// English is also the answer while no TermStore exists, because Localization::Language then
// reports it.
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

// Several sounds may share a file, so a name cannot be turned back into a single SeDefine. The
// numbers in the names follow the files, not the values of the enum, and a letter after the number
// is part of the name.
std::string FileName(SeDefine se) {
  using enum SeDefine;
  // With no default, so that the compiler names a sound without a file.
  switch (se) {
    case Prologue: return PrologueFileName();
    // None still yields a playable name, the same as CommonButtonOk; a caller that wants silence
    // has to test for None itself.
    case None: return "SE0001";
    case CommonButtonOk: return "SE0001";
    case CommonButtonBeep: return "SE0002";
    case CommonDialogOpen: return "SE0003";
    case CommonDialogClose: return "SE0004";
    case CommonScroll: return "SE0005";
    case Reinforce1: return "SE0006";
    case Reinforce2: return "SE0007";
    case Reinforce3: return "SE0008";
    case Reinforce4: return "SE0009";
    case Equip: return "SE0010";
    case GetHiddenTreasure: return "SE0011";
    case LimitBreakHiddenTreasure: return "SE0012";
    // Shares its file with LimitBreakHiddenTreasure, so replacing SE0012 changes both sounds.
    case GetGuardianGacha: return "SE0012";
    case ComradeLevelUp: return "SE0013";
    case KnowledgeSelect: return "SE0014";
    case GetComrade: return "SE0015a";
    case LevelUpKizunaBoost: return "SE0016";
    case ChallengeDungeon: return "SE0017";
    case StartAdventure: return "SE0018";
    case StartTraining: return "SE0019";
    case StartResearch: return "SE0020a";
    case FailureResearch: return "SE0020b";
    case StartCanning: return "SE0021";
    case CollectItem1: return "SE0022a";
    case CollectItem2: return "SE0022b";
    case AppearanceDelivery: return "SE0023";
    case GetRewardRare: return "SE0024";
    case GetRewardSuperRare: return "SE0025";
    case GetRewardUltraSuperRare: return "SE0026";
    case GachaRewardRare: return "SE0027";
    // SE0027, SE0027a and SE0027b are three separate files for three different moments of the
    // gacha, so the letter must not be dropped.
    case IntroductionGacha: return "SE0027a";
    case StartGacha: return "SE0027b";
    case GachaRewardSuperRare: return "SE0028";
    case GachaRewardUltraSuperRare: return "SE0029";
    case GachaRewardUltraSuperRareSlow: return "SE0029a";
    case RankUpRankingBattle: return "SE0030";
    case RankDownRankingBattle: return "SE0031";
    case HeroAttack1: return "SE0032";
    case HeroAttack2: return "SE0032b";
    case HeroAttack3: return "SE0032c";
    case ComradeAttack: return "SE0033";
    case ComradeAttackHit: return "SE0034";
    case EnemyAttack: return "SE0035";
    case EnemyAttackHit: return "SE0036";
    case EnemyDead: return "SE0037";
    case EnemyBossDead: return "SE0038";
    case EnemyBossDirection: return "SE0039";
    case StageClear: return "SE0040";
    case Defeat: return "SE0041";
    case CatPunch: return "SE0042";
    case QuilloAttackStart: return "SE0043a";
    case QuilloAttackHit: return "SE0043b";
    case CannonAppearance: return "SE0044a";
    case CannonFiring: return "SE0044b";
    case BombExplosion: return "SE0044c";
    case CannonExit: return "SE0044d";
    case FlySwatter: return "SE0045";
    case LaserBeamMachineAppearance: return "SE0046";
    // The _LOOP ending belongs to the file name and has to match it exactly. Here the loop sits
    // between separate files for the machine's appearance and exit.
    case LaserBeamLoop: return "SE0046a_LOOP";
    case LaserBeamMachineExit: return "SE0046b";
    case Thunder: return "SE0047";
    case KobanFiring: return "SE0048a";
    case KobanHit: return "SE0048b";
    case BirdStrikeStart: return "SE0049a";
    case BirdStrikeHit: return "SE0049b";
    case BirdStrikeExplosion: return "SE0049c";
    case HotWindStart: return "SE0050";
    case HotWindLoop: return "SE0050a_LOOP";
    case UFOAppearance: return "SE0051a";
    case UFOLightUp: return "SE0051b";
    case UFOExit: return "SE0051c";
    case SludgeAppearance: return "SE0052a";
    case SludgeFiring: return "SE0052b";
    case GasExplosion: return "SE0052c";
    case SpunYarn: return "SE0053";
    case DragonBreathFiring: return "SE0054a";
    case DragonAppearance: return "SE0054b";
    case MeteorAppearance: return "SE0055a";
    case MeteorExplosion: return "SE0055b";
    // This sound has only a looping file, with no separate start or end as the laser beam has.
    case RatsLikeTigers: return "SE0056_LOOP";
    case Grudge: return "SE0057";
    case Lion: return "SE0058";
    case Tornado: return "SE0059";
    case Supernova: return "SE0060";
    // The hit has the bare number, while the violin's loop, its appearance and the flying notes
    // take the letters a to c.
    case DestroyMelodyHit: return "SE0061";
    case ViolinLoop: return "SE0061a_LOOP";
    case ViolinAppearance: return "SE0061b";
    case DestroyMelodyFly: return "SE0061c";
    case SummonGenie: return "SE0062";
    case QuilloBurstAppearance: return "SE0063a";
    case QuilloBurstExplosion: return "SE0063b";
    case GlitteringStarsAppearance: return "SE0064a";
    case GlitteringStarsHit: return "SE0064b";
    case ComradeEvolution: return "SE0068";
    case LoginBonusStamp: return "SE0069";
    case CompleteTraining: return "SE0070";
    case OpenRankingBattle: return "SE0071";
    case ScoreRankingBattle: return "SE0071a";
    case SpunYarnHit: return "SE0072";
    case ReleaseKizunaBoost: return "SE0073";
    case NewAdventureArea: return "SE0074";
    case TimeUp: return "SE0075";
    case TitleTap: return "SE0076";
    case Tab: return "SE0077";
    case Select: return "SE0078";
    case ChangeCollection: return "SE0079";
    case NormalTreasureOpen: return "SE0080";
    case EpicTreasureOpen: return "SE0081";
    case UltimateTreasureOpen: return "SE0082";
    // The four reincarnation sounds are not numbered in order: 1 and 2 use SE0089 and SE0090,
    // while 3 and 4 use SE0083 and SE0084.
    case Reincarnation3: return "SE0083";
    // The same file as Reincarnation3.
    case PreviousLifeDungeon2: return "SE0083";
    case Reincarnation4: return "SE0084";
    case Talk: return "SE0085";
    case GetItem: return "SE0086";
    case GameSpeedUp: return "SE0087";
    case GetSacredTreasure: return "SE0088";
    case Reincarnation1: return "SE0089";
    case Reincarnation2: return "SE0090";
    case PreviousLifeDungeon1: return "SE0091";
    // The numbers run against the names here: the second skip sound is SE0092 and the first is
    // SE0093.
    case DungeonSkip2: return "SE0092";
    case DungeonSkip1: return "SE0093";
    case OpenSlot: return "SE0094";
  }
  // Reached only by a value outside the enum, such as one cast from an unknown number.
  return "SE0001";
}

// Unlike the sound effects, this switch has a default, so a newly added track plays BGM0001 until
// it gets its own case.
std::string FileName(BgmDefine bgm) {
  switch (bgm) {
    case BgmDefine::Bgm2: return "BGM0002";
    case BgmDefine::Bgm3: return "BGM0003";
    default: return "BGM0001";
  }
}

}  // namespace Vessil::Define
