/*
 * Looks up a UI view's canvas among its owner's components at each call.
 */
#include "shell/screen_stack/StateViews.h"

#include "engine/ui/canvas/Canvas.h"

namespace Quenlo {

Ref<Engine::Canvas> StateUiView::GetCanvas() const {
    return GetOwner().GetComponent<Engine::Canvas>();
}

} // namespace Quenlo
