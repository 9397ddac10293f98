using Velmor.Boundary.Core;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Shop;

/// <summary>At a counter the stick and the digital pad mean the same, and so do B and the back key.</summary>
static class ShopKeys
{
    internal const PadStatusFlag Confirm = PAD_BUTTON_A;
    internal const PadStatusFlag Back = PAD_BUTTON_B | PAD_ANDROID_BACK;
    internal const PadStatusFlag Filter = PAD_BUTTON_X;
    internal const PadStatusFlag Up = PAD_BUTTON_UP | PAD_BUTTON_DIGIT_UP;
    internal const PadStatusFlag Down = PAD_BUTTON_DOWN | PAD_BUTTON_DIGIT_DOWN;
    internal const PadStatusFlag Left = PAD_BUTTON_LEFT | PAD_BUTTON_DIGIT_LEFT;
    internal const PadStatusFlag Right = PAD_BUTTON_RIGHT | PAD_BUTTON_DIGIT_RIGHT;
    internal const PadStatusFlag TabBefore = PAD_TRIGGER_L;
    internal const PadStatusFlag NextTab = PAD_TRIGGER_R;
}
