using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.World;

/// <summary>What is seen of a member's equipment: the weapon in the right hand, the shield in the left.</summary>
sealed class Hands(Core core, int holder)
{
    const int Weapon = 0, Shield = 2;

    // The models that the client made, by which it releases them when others take their place.
    int weapon, shield;

    public void Take(int place, int item)
    {
        if (place == Weapon) Show(ref weapon, "r_item"u8, item);
        else if (place == Shield) Show(ref shield, "l_item"u8, item);
    }

    /// <summary>The models have gone with their holder.</summary>
    public void Forget() => weapon = shield = 0;

    unsafe void Show(ref int held, ReadOnlySpan<byte> bone, int item)
    {
        var look = item > 0 ? core.Blocks.Items[item].m_model : 0;
        var load = new LoadWeaponParam { modelId = look & 0xFFF, texId = look >> 12, instanceId = held, itemId = item };
        bone.CopyTo(load.boneName);
        held = core.Client.Call(FuncIOP.ObjectLoadWeapon, holder, ref load);
    }
}
