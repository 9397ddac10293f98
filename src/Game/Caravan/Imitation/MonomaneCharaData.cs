using Velmor.Game.Actors;
using Velmor.Game.Save;
using Velmor.Game.Text;

namespace Velmor.Game.Caravan;

/// <summary>All looks, open or not, in an order and cut into pages. At first they stand in the order of their entries.</summary>
public sealed class MonomaneCharaData
{
    public const int CharaNumOfPage = 6;

    // A model's hundreds tell its tribe and sex: 1 and 2 are the men and women of the first tribe.
    const int FirstModel = 100, ModelsOfSex = 100, ModelsOfTribe = 200;

    /// <summary>Fills the last page.</summary>
    public static readonly IconData noCharaIconData = new(Index: -1, 0, 0, Name: "", Model: 0, Race: -1, Gender: 0, IsFreed: false);

    public List<IconData> iconData { get; } = [.. ReadRows()];

    /// <summary>The last page, counted from 0.</summary>
    public int MaxPage => Math.Max(iconData.Count - 1, 0) / CharaNumOfPage;

    public static int RaceOf(int model) => model switch
    {
        820 or 850 => (int)Player.Race.Dovran,
        830 => (int)Player.Race.Oska,
        _ => (model - FirstModel) / ModelsOfTribe,
    };

    public static int GenderOf(int model) => (model - FirstModel) / ModelsOfSex % 2;

    public void SortIconData(MonomaneUIController.SortOrder order)
    {
        if (order == MonomaneUIController.SortOrder.RACE) iconData.Sort(static (a, b) => a.OrderRace.CompareTo(b.OrderRace));
        else if (LanguageManager.IsJapanese) iconData.Sort(static (a, b) => a.OrderJp.CompareTo(b.OrderJp));
        else iconData.Sort(static (a, b) => string.CompareOrdinal(a.Name, b.Name));
    }

    public List<IconData> GetIconDataForPage(int pageIdx) =>
        [.. iconData.Skip(pageIdx * CharaNumOfPage).Concat(Enumerable.Repeat(noCharaIconData, CharaNumOfPage)).Take(CharaNumOfPage)];

    /// <summary>The look's place in the present order; 0 for a model that is no look.</summary>
    public int GetMonomaneIndex(int model) => Math.Max(iconData.FindIndex(look => look.Model == model), 0);

    /// <summary>The place of the first look that a member of this tribe and sex can take; 0 if there is none.</summary>
    public int GetChoosableIndex(int race, int sex) =>
        Math.Max(iconData.FindIndex(look => MemberLook.Judge(look, race, sex, MemberLook.Own) == MemberLook.Fit.Choosable), 0);

    static IEnumerable<IconData> ReadRows()
    {
        if (ApplicationController.Instance is not { } application) yield break;
        for (var id = 0; id < (int)ImitationID.IMITATION_NUM; id++)
        {
            if (application.GetImitationINFO(id) is not { } entry) continue;
            var model = entry.GetMODEL();
            yield return new(id, entry.GetOrderJp(), entry.GetOrderRace(), MonomaneTextGetter.GetMonomaneName(model), model,
                RaceOf(model), GenderOf(model), application.GetImitationOpenFlg(id));
        }
    }

    /// <param name="Index">The number of its entry.</param>
    /// <param name="IsFreed">The look is open.</param>
    public readonly record struct IconData(
        int Index, int OrderJp, int OrderRace, string Name, int Model, int Race, int Gender, bool IsFreed);
}
