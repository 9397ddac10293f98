using Velmor.Boundary.Core;
using Velmor.Orvel.Memory;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Caravan;

/// <summary>The members of the caravan and who of them plays at which seat.</summary>
sealed unsafe class Roster(Core core)
{
    const int Members = 8, Seats = 4;
    const int FirstLook = 100, LooksApart = 100;

    readonly Blocks blocks = core.Blocks;

    /// <summary>The village's name, as bytes.</summary>
    public ReadOnlySpan<byte> Village => Text((byte*)&blocks.Game->m_village_top, 17);

    /// <summary>The member that this player leads, or null. The game's first entry names it also in a room, and so in a save.</summary>
    public CaravanWork* Leader => Member(blocks.Game->m_player_top[0]);

    public bool HasLeader => Leader != null && Leader->m_bUse != 0;

    /// <summary>The record of a member, or null.</summary>
    public CaravanWork* Member(int index) => (uint)index < Blocks.CaravanCount ? blocks.Caravans + index : null;

    /// <summary>The member who plays at a seat, or null.</summary>
    public CaravanWork* AtSeat(int seat) => Member(IndexAt(seat));

    public Bag BagOf(int seat) => new(AtSeat(seat), blocks.Items);

    /// <summary>The bag of the member that this player leads.</summary>
    public Bag OwnBag => BagOf(core.Remote.OwnSeat);

    /// <summary>The player's member has it, or anybody of his caravan if it is a likeness: those serve all.</summary>
    public bool Has(int item)
    {
        if (!Bag.IsLikeness(item)) return OwnBag.Count(item) > 0;
        for (var index = 0; index < Members; index++)
        {
            if (Member(index)->m_bUse != 0 && new Bag(Member(index), blocks.Items).Count(item) > 0) return true;
        }
        return false;
    }

    public CommandList CommandsOf(int seat) => new(AtSeat(seat));

    /// <summary>Only for a seat that is taken.</summary>
    public Family FamilyOf(int seat) => new(AtSeat(seat), LikesOf(IndexAt(seat)));

    /// <summary>A name in the letters of the running language.</summary>
    public byte[] Spell(string western, string japanese) =>
        TextCode.Encode(TextCode.IsJapanese(core.Language) ? japanese : western, core.Language);

    public int SexOf(int index) => Member(index) is var member && member == null ? 0 : member->m_sex;

    public ReadOnlySpan<byte> NameOf(int index)
    {
        var member = Member(index);
        return member == null || member->m_bUse == 0 ? [] : Text((byte*)&member->m_name_array, 17);
    }

    /// <summary>Empties caravan and game for a new journey, with all that a save keeps beside them.</summary>
    public void BeginAnew()
    {
        for (var index = 0; index < Blocks.CaravanCount; index++) Empty(index);
        var kept = blocks.Game->m_workConst;
        *blocks.Game = default;
        blocks.Game->m_workConst = kept;
        for (var seat = 0; seat < Seats; seat++) blocks.Game->m_player_top[seat] = -1;
        new Span<long>(blocks.Global, Blocks.GlobalCount).Clear();
        new Span<long>(blocks.Spawned, Blocks.SpawnedCount).Clear();
        core.Land.BeginAnew();
        core.Fur.Wash();
    }

    /// <summary>Makes a member from the choices of the creation screen: name, sex, tribe, look, trade, voice.</summary>
    public void Create(int index, byte* choices)
    {
        if (choices == null || (uint)index >= Members) return;
        Create(index, Text(choices, 18), new Looks(choices[18], choices[19], choices[20], choices[21], choices[22]));
    }

    /// <summary>Sees to it that somebody plays at the first seat.</summary>
    public void NeedLeader()
    {
        if (HasLeader) return;
        var index = 0;
        while (index < Members && blocks.Caravans[index].m_bUse == 0) index++;
        if (index == Members)
        {
            index = 0;
            Create(0, Spell("Maelis", "マエリス"), default);
        }
        blocks.Game->m_player_top[0] = index;
    }

    /// <summary>Has the client read the leader anew: that is the character which friends and rooms are shown.</summary>
    public void Present()
    {
        if (HasLeader) core.Client.Call(FuncVII.ReloadCaravanWork, blocks.Game->m_player_top[0], core.Land.Year);
    }

    /// <summary>Takes the own seat in a room, where the client looks the leader up by its number.</summary>
    public void Sit()
    {
        NeedLeader();
        Leader->m_base.m_no = core.Remote.OwnSeat;
        blocks.Game->m_player_top[core.Remote.OwnSeat] = blocks.Game->m_player_top[0];
    }

    public void StandUp()
    {
        if (Leader != null) Leader->m_base.m_no = blocks.Game->m_player_top[0];
        for (var seat = 1; seat < Seats; seat++) blocks.Game->m_player_top[seat] = -1;
    }

    public void DismissGuests()
    {
        for (var seat = 0; seat < Seats; seat++) Empty(Members + seat);
    }

    /// <summary>Empties the places of a list from another member that name no item.</summary>
    public static void DropUnknown(Span<short> items)
    {
        foreach (ref var item in items)
        {
            if (item is <= 0 or >= Blocks.ItemCount) item = Bag.None;
        }
    }

    public void TakeGuest(LoadCaravanParam* guest)
    {
        if (guest->m_slotId == core.Remote.OwnSeat) return;
        var index = Members + guest->m_slotId;
        // The hundreds of the model's number are told apart from the rest.
        var people = Math.Clamp(guest->m_romId - 1, 0, 7);
        Create(index, Text((byte*)&guest->m_name, 17), new Looks(people & 1, people / 2, guest->m_textureId, 0, guest->m_voice));
        var member = Member(index);
        member->m_model_VAL = (ushort)guest->m_monomane;
        member->m_numMemory = (ushort)guest->m_numMemory;
        member->m_isGuest = 1;
        for (var place = 0; place < 4; place++) member->m_equipPos_array[place] = guest->m_equip[place];
        DropUnknown(member->m_equipPos_array);
        Status.Refresh(member, blocks.Items);
        if (guest->m_slotId > 0) blocks.Game->m_player_top[guest->m_slotId] = index;
    }

    public void CopyLikes(int index, byte* likes)
    {
        const int Each = 8;
        if (likes == null || (uint)index >= Members) return;
        LikesOf(index)[..Each].CopyTo(new(likes, Each));
    }

    public void SetBonus(int seat, int bonus)
    {
        var member = AtSeat(seat);
        if (member != null && (uint)bonus < Score.Conditions) member->m_bonus = (byte)bonus;
    }

    /// <summary>Works out anew what a save does not keep. Between stages everybody gets his strength back.</summary>
    public void Refresh(bool rested)
    {
        for (var index = 0; index < Blocks.CaravanCount; index++)
        {
            var member = Member(index);
            if (member->m_bUse == 0) continue;
            Status.Refresh(member, blocks.Items);
            member->m_base.m_sta_array = default;
            if (rested || member->m_base.m_hpNow == 0) member->m_base.m_hpNow = member->m_base.m_hpMax;
        }
    }

    /// <summary>Takes away what exists only within a stage.</summary>
    public void DropBattleItems()
    {
        for (var seat = 0; seat < Seats; seat++)
        {
            BagOf(seat).ForgetFound();
            BagOf(seat).DropStones();
        }
    }

    public void Create(int index, ReadOnlySpan<byte> name, Looks looks)
    {
        Empty(index);
        var member = Member(index);
        TextCode.Copy(name, new((byte*)&member->m_name_array, 17));
        member->m_bUse = 1;
        member->m_sex = (ushort)(looks.Sex & 1);
        member->m_family = (ushort)(looks.Tribe & 3);
        member->m_hair = (ushort)looks.Look;
        member->m_job = looks.Trade & 7;
        member->m_voiceType = (ushort)looks.Voice;
        member->m_base.m_model = (ushort)(FirstLook + (member->m_family * 2 + member->m_sex) * LooksApart + Math.Clamp(looks.Look, 0, 4));
        member->m_base.m_hpNow = Status.MostHealth;
        member->m_wuz = 100;
        FoodTastes.OfTribes[member->m_family].CopyTo((Span<ushort>)member->m_food_array);
        if (index < Members) new Family(member, LikesOf(index)).Found();
        Outfit(member);
        Status.Refresh(member, blocks.Items);
    }

    // Without a room the client knows only the first seat.
    public int IndexAt(int seat)
    {
        if (seat == core.Remote.OwnSeat || seat == 0 && core.Remote.IsAlone) return blocks.Game->m_player_top[0];
        return (uint)seat < Seats && !core.Remote.IsAlone && blocks.Caravans[Members + seat].m_bUse != 0 ? Members + seat : -1;
    }

    // Guests have their families in their own games. The block of the last member is cut short by the end of the table.
    Span<byte> LikesOf(int index) =>
        (uint)index < Members ? ((Span<byte>)blocks.Game->m_like_top).Slice(index * Family.LikesApart, 8) : [];

    // Everybody leaves home with a weapon, a mail and what his tribe wears beside it.
    void Outfit(CaravanWork* member)
    {
        ReadOnlySpan<short> weapons = [1, 18, 36, 52], seconds = [165, 175, 184, 194];
        ReadOnlySpan<short> outfit = [weapons[member->m_family], 146, seconds[member->m_family]];
        for (var place = 0; place < outfit.Length; place++)
        {
            member->m_item_array[outfit[place]] = 1;
            member->m_equipPos_array[place] = outfit[place];
        }
        member->m_numItem = (ushort)outfit.Length;
    }

    void Empty(int index)
    {
        var member = Member(index);
        *member = default;
        member->m_base.m_no = index;
        ((Span<short>)member->m_item_array).Fill(Bag.None);
        ((Span<short>)member->m_equipPos_array).Fill(Bag.None);
        member->m_commandA = member->m_commandB = -1;
        new CommandList(member).Clear();
    }

    static ReadOnlySpan<byte> Text(byte* start, int room)
    {
        var text = new ReadOnlySpan<byte>(start, room);
        var end = text.IndexOf((byte)0);
        return end < 0 ? text : text[..end];
    }
}
