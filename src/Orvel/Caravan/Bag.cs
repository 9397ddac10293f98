using Velmor.Boundary.Core;
using static Velmor.Boundary.Core.ItemEntry;

namespace Velmor.Orvel.Caravan;

/// <summary>What a member owns. A bag without an owner takes nothing and holds nothing.</summary>
readonly unsafe struct Bag(CaravanWork* owner, CRomItemWork* items)
{
    public const int Kinds = 1000;
    public const int MostOfAKind = 99;
    public const int MostMoney = 99_999_999;

    /// <summary>What the client takes for an empty place.</summary>
    public const short None = -1;

    const int LastWeapon = 145, FirstStone = 439, LastStone = 475;
    const int FirstArtifact = 339, LastArtifact = 438, FirstSeal = 400, LastSeal = 405;
    const int FirstLikeness = 818, LastLikeness = 852;

    public static bool IsStone(int item) => item is >= FirstStone and <= LastStone;

    public static bool IsArtifact(int item) => item is >= FirstArtifact and <= LastArtifact;

    public static bool IsSeal(int item) => item is >= FirstSeal and <= LastSeal;

    public static bool IsWeapon(int item) => item is > 0 and <= LastWeapon;

    public static bool IsLikeness(int item) => item is >= FirstLikeness and <= LastLikeness;

    public int Money => owner == null ? 0 : owner->m_wuz;

    public int Count(int item) => owner == null || (uint)item >= Kinds ? 0 : Math.Max((int)owner->m_item_array[item], 0);

    public void Add(int item, int quantity)
    {
        if (owner == null || item <= 0 || item >= Kinds || quantity <= 0) return;
        if (IsArtifact(item)) AddArtifact(item);
        else Set(item, Math.Min(Count(item) + Math.Min(quantity, MostOfAKind), MostOfAKind));
    }

    public void Remove(int item, int quantity)
    {
        if (owner == null || (uint)item >= Kinds || quantity <= 0) return;
        Set(item, Math.Max(Count(item) - Math.Min(quantity, MostOfAKind), 0));
        if (IsArtifact(item)) Repeat(item, None);
        new CommandList(owner).Limit(item, Count(item));
        foreach (ref var worn in owner->m_equipPos_array)
        {
            if (worn == item && Count(item) == 0) worn = None;
        }
        Status.Refresh(owner, items);
    }

    public void AddArtifact(int item)
    {
        if (owner == null || !IsArtifact(item)) return;
        Set(item, 1);
        Repeat(item, (short)item);
        Status.Refresh(owner, items);
    }

    public bool HasRoomFor(int item) => owner != null && (IsArtifact(item) ? PlaceForFound() > 0 : Count(item) < MostOfAKind);

    /// <summary>Takes what was found in a stage. An artifact is only kept for the choice at its end, and no more than four.</summary>
    public void Find(int item)
    {
        if (!HasRoomFor(item)) return;
        if (IsArtifact(item)) owner->m_item_array[PlaceForFound()] = (short)item;
        else Add(item, 1);
    }

    /// <summary>Stones lose their power at the end of a stage.</summary>
    public void DropStones()
    {
        for (var stone = FirstStone; stone <= LastStone; stone++) Remove(stone, Count(stone));
    }

    /// <summary>What was found and not chosen is gone, also from the commands.</summary>
    public void ForgetFound()
    {
        if (owner == null) return;
        for (var place = FirstFound; place <= LastFound; place++)
        {
            var found = owner->m_item_array[place];
            owner->m_item_array[place] = None;
            if (found > 0) new CommandList(owner).Limit(found, Count(found));
        }
    }

    public void AddMoney(int money)
    {
        if (owner != null) owner->m_wuz = (int)Math.Clamp((long)owner->m_wuz + money, 0, MostMoney);
    }

    int PlaceForFound()
    {
        for (var place = FirstFound; place <= LastFound; place++)
        {
            if (owner->m_item_array[place] <= 0) return place;
        }
        return 0;
    }

    // The last four would lie among those found in the stage, and pass for them.
    void Repeat(int artifact, short value)
    {
        if (artifact + ArtifactCopy < FirstFound) owner->m_item_array[artifact + ArtifactCopy] = value;
    }

    void Set(int item, int count)
    {
        var change = (count > 0 ? 1 : 0) - (owner->m_item_array[item] > 0 ? 1 : 0);
        owner->m_item_array[item] = count > 0 ? (short)count : None;
        owner->m_numItem = (ushort)Math.Max(owner->m_numItem + change, 0);
    }
}
