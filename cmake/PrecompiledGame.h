#pragma once

// What nearly every screen and test includes, and what seldom changes. Files still include what they use.

#include "Precompiled.h"
#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/CompletionSource.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "ui/button/CommonButton.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"
