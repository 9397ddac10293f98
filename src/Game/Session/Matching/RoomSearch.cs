using Velmor.Engine;
using Velmor.Game.Net;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Search;
using static Velmor.Game.Session.RoomManager;

namespace Velmor.Game.Session;

/// <summary>One question to the master server. A failure is reported, unless whoever has asked is gone.</summary>
sealed class RoomSearch : IWaitable
{
    const int ListLimit = 100;

    public RoomSearch(Component asker, ConditionBuilder condition, int limit = ListLimit, int offset = 0) =>
        QuorlNetwork.instance.SearchRoom(condition.Build(), limit, offset, args => Found = args.roomInfoCollection, args =>
        {
            HasFailed = true;
            if (asker.Exists()) SessionErrors.Report(ErrorEventType.SearchRoom, args);
        });

    RoomSearch() => Found = [];

    public bool IsDone => Found is not null || HasFailed;

    public bool HasFailed { get; private set; }

    public IReadOnlyList<RoomInfo>? Found { get; private set; }

    public static ConditionBuilder WithFreeSeat() =>
        ConditionBuilder.Builder().Field(nameof(RoomInfo.memberCount)).LessThan(new Field(RoomFields.Capacity.Key));

    /// <summary>The rooms with these numbers that have a free seat. Without numbers nothing is asked.</summary>
    public static RoomSearch ByNumbers(Component asker, IReadOnlyCollection<long> numbers, bool isForAnyoneOnly = false)
    {
        if (numbers.Count == 0) return new();
        var condition = WithFreeSeat().And(RoomFields.SearchId).InCollection(numbers.Select(static number => (double)number));
        return new(asker, isForAnyoneOnly ? condition.AndForAnyone() : condition);
    }

    /// <summary>The rooms found that can be read.</summary>
    public IEnumerable<RoomInfoAdapter> Views(RoomInfoAdapter.Atribute attribute) => RoomInfoAdapter.Of(Found ?? [], attribute);
}

static class RoomConditions
{
    public static FieldClauseBuilder And(this ConditionBuilder condition, RoomFields field) => condition.And().Field(field.Key);

    public static ConditionBuilder AndForAnyone(this ConditionBuilder condition) =>
        condition.And(RoomFields.JoinType).EqualTo((double)JoinType.Anyone);
}
