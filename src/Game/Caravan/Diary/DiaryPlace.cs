using Velmor.Boundary;
using Velmor.Game.Title;

namespace Velmor.Game.Caravan;

/// <summary>Where the reader was in the book. It outlasts the screen and a replayed memory, but not the journey.</summary>
sealed class DiaryPlace
{
    public DiaryPlace() => TitleController.onAwake += Forget;

    public static DiaryPlace Current => Run.Current.Get<DiaryPlace>();

    /// <summary>Set while a page is open.</summary>
    public DiaryController.ReturnDiaryType returnFlg { get; set; }

    public int returnEpisodeId { get; set; }

    public int returnPage { get; set; }

    /// <summary>The episode on the first button of the selection.</summary>
    public int eventBundleIndex { get; set; }

    /// <summary>The button that was chosen there.</summary>
    public int currentChoice { get; set; }

    /// <summary>The row under the cursor in an episode's list; -1 for none.</summary>
    public int selectedGlobalIndex { get; set; } = -1;

    public bool IsOnPage => returnFlg != DiaryController.ReturnDiaryType.None;

    void Forget()
    {
        returnFlg = DiaryController.ReturnDiaryType.None;
        selectedGlobalIndex = -1;
    }
}
