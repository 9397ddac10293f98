namespace Velmor.Game.Title;

/// <summary>What a new member can still become: each look and each trade occurs once in a caravan.</summary>
public sealed class FreeChoices
{
    public const int Trades = 8;

    public FreeChoices(IEnumerable<CharaData> slots)
    {
        var members = slots.Where(slot => slot.IsInUse).ToList();
        PickJobs = [.. Enumerable.Range(0, Trades).Except(members.Select(member => member.Job))];
        PickDatas =
        [
            .. from race in Enumerable.Range(0, MemberLooks.Tribes)
               from feature in Enumerable.Range(0, MemberLooks.Looks)
               from gender in Enumerable.Range(0, MemberLooks.Genders)
               where members.TrueForAll(member => member.Model != MemberLooks.ModelOf(race, gender, feature))
               select new PickSet(gender, race, feature),
        ];
    }

    public IReadOnlyList<PickSet> PickDatas { get; }

    public IReadOnlyList<int> PickJobs { get; }

    /// <summary>Begins a member with a look and a trade that are free.</summary>
    public CharaMakeData Suggest(int slot, Random random)
    {
        var look = PickDatas.ElementAtOrDefault(random.Next(PickDatas.Count));
        var trade = PickJobs.ElementAtOrDefault(random.Next(PickJobs.Count));
        return new CharaMakeData(slot) { Gender = look.Gender, RaceNo = look.Race, FeatureNo = look.Feature, JobNo = trade };
    }

    public readonly record struct PickSet(int Gender, int Race, int Feature);
}
