using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.WorldMap;

/// <summary>Offers a dungeon, or its special form. That is always open to one player, but to several only on its days.</summary>
public sealed class WorldMapDialogLocationOption : WorldMapDialogOption
{
    const string WEEKDAY_SPACE = ", ";

    static readonly Color Closed = new(0.5f, 0.5f, 0.5f);

    [Setting] Label locationText = null!;
    [Setting] Sprite[] modIconSprites = [];

    /// <summary>Marks the special dungeon.</summary>
    [Setting] Image newDungeonImage = null!;

    /// <summary>Covers the picture on days when it is closed.</summary>
    [Setting] SceneObject extensionDungeon = null!;

    [Setting] Label extensionDungeonNotFreeText = null!;

    /// <summary>"Set out", shown unless it is closed.</summary>
    [Setting] SceneObject invitation = null!;

    /// <summary>Null for an ordinary dungeon.</summary>
    int[]? openWeekdays;

    public override bool IsDungeon => true;

    /// <summary>The time when this was set up. A day that begins while the dialog is open changes nothing.</summary>
    public DateTime CreateDate { get; set; }

    /// <summary>The dungeon at a place of the world map; the first one for a place that has none.</summary>
    public static int GetStageNo(int location) => Math.Max(WorldMapDungeonStageIDGetter.DungeonAt(location), 0);

    public void SetLevelButton(int level, int optionValue, Action action)
    {
        Offer(optionValue, action);
        Show(GetStageNo(level), iconSprites, LevelEntryDialogText.Enter_RIVER, weekdays: null);
    }

    public void SetAnotherLevelButton(int level, int[] weekdays, bool isMulti, int optionValue, Action action)
    {
        Offer(optionValue, action);
        Show(GetStageNo(level), modIconSprites, LevelEntryDialogText.Enter_RIVER_MOD, weekdays);
        UpdateLocationDialog(isMulti);
    }

    public void UpdateLocationDialog(bool isMulti)
    {
        if (openWeekdays is null) return;
        CanDecide = !isMulti || openWeekdays.Contains(GameDay.Of(CreateDate));
        newDungeonImage.Color = CanDecide ? Color.White : Closed;
        extensionDungeon.Active = !CanDecide;
        invitation.Active = CanDecide;
        if (CanDecide) return;
        var days = string.Join(WEEKDAY_SPACE, openWeekdays.Select(NameOfDay));
        extensionDungeonNotFreeText.SetGameText(LevelEntryDialogText.NotFree_US, days + "\n");
    }

    static string NameOfDay(int day) =>
        GameTextManager.GetText(day == (int)DayOfWeek.Sunday ? LevelEntryDialogText.Sunday : LevelEntryDialogText.Monday + (day - 1));

    void Show(int dungeon, Sprite[] pictures, LevelEntryDialogText firstName, int[]? weekdays)
    {
        openWeekdays = weekdays;
        iconImage.Sprite = pictures[dungeon];
        locationText.SetGameText(firstName + dungeon);
        newDungeonImage.Owner.Active = weekdays is not null;
        CreateDate = GameDay.Now;
    }
}
