using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.World;

/// <summary>What is seen of a member's equipment: the weapon in the right hand, the shield in the left.</summary>
sealed unsafe class Hands(Core core, int holder)
{
    const int ShieldPlace = 2;

    Held weapon, shield;

    /// <summary>Takes into the hands what the member is equipped with, or has chosen among its commands.</summary>
    public void Step(PartyMember member)
    {
        member.Work->m_currentWeaponIdxComList = (short)(Caravan.Bag.IsWeapon(member.Commands.SelectedItem) ? member.Commands.Selected : 0);
        Show(ref weapon, "r_item"u8, member.Weapon, member.Work->m_currentWeaponIdxComList);
        Show(ref shield, "l_item"u8, member.Work->m_equipPos_array[ShieldPlace], 0);
    }

    /// <summary>Where the weapon is held in this frame.</summary>
    public Vector3 Grip(Vector3 otherwise)
    {
        var bone = new GetBoneIndexParam();
        "r_item"u8.CopyTo(bone.name);
        var grip = new GetBonePositionParam { boneIndex = core.Client.Call(FuncIOP.ObjectGetBoneIndex, holder, ref bone) };
        if (grip.boneIndex >= 0) core.Client.Call(FuncVOP.ObjectGetBonePosition, holder, ref grip);
        return grip.position == Vector3.Zero ? otherwise : grip.position;
    }

    /// <summary>The models have gone with their holder.</summary>
    public void Forget() => weapon = shield = default;

    void Show(ref Held held, ReadOnlySpan<byte> bone, int item, int command)
    {
        item = (uint)item < Memory.Blocks.ItemCount ? item : 0;
        if (item == held.Item) return;
        var look = core.Blocks.Items[item].m_model;
        var load =
            new LoadWeaponParam { modelId = look & 0xFFF, texId = look >> 12, instanceId = held.Model, itemId = item, cmdIdx = command };
        bone.CopyTo(load.boneName);
        held = new Held(item, core.Client.Call(FuncIOP.ObjectLoadWeapon, holder, ref load));
    }

    // The client releases a model by its id when another takes its place.
    readonly record struct Held(int Item, int Model);
}
