using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

// The strip of options: the elements, the dungeon and the special dungeon. Keys and pad reach them by the ordinary selection.
partial class WorldMapDialog
{
    const int DEFAULT_WIDTH = 382;
    const int DEFAULT_HEIGHT = 195;

    /// <summary>The strip is this wide with <see cref="ExtensionCount"/> options.</summary>
    const int EXTENSION_WIDTH = 456;

    const int ExtensionCount = 4;

    readonly List<WorldMapDialogOption> options = [];

    [Setting] UiRect optionContents = null!;
    [Setting] SceneObject cristalCopyObject = null!;
    [Setting] SceneObject locationCopyObject = null!;

    int selectedIndex;

    public IReadOnlyList<WorldMapDialogOption> Options => options;

    IEnumerable<WorldMapDialogLocationOption> locationOptions => options.OfType<WorldMapDialogLocationOption>();

    void InitOptions(int level, int[]? weekdays, int attribute1, int attribute2)
    {
        DestroyOptions();
        foreach (var element in (int[])[attribute1, attribute2])
        {
            if (element < 1) continue;
            Add<WorldMapDialogAttributeOption>(cristalCopyObject, $"Element{element}", out var change)
                .SetElementButton(element, element, change);
        }
        if (level >= 0)
            Add<WorldMapDialogLocationOption>(locationCopyObject, "Dungeon", out var enter)
                .SetLevelButton(level, OPTIONVALUE_NORMAL, enter);
        if (weekdays is not null)
            Add<WorldMapDialogLocationOption>(locationCopyObject, "Special", out var enter)
                .SetAnotherLevelButton(level, weekdays, modeIndex == MULTI_MODE, OPTIONVALUE_SINGLE_SPECIAL, enter);

        var furtherWidth = options.Skip(ExtensionCount).Sum(option => option.GetSizeRect().X);
        var width = options.Count < ExtensionCount ? DEFAULT_WIDTH : EXTENSION_WIDTH + furtherWidth;
        optionContents.SizeDelta = new Vector2(width, DEFAULT_HEIGHT);
    }

    // With a crystal that suits the dungeon there is nothing to change, so the first press sets out.
    unsafe void SelectFirst(int attribute1, int attribute2)
    {
        var element = GameProxy.gameWork->m_xtalAttrib;
        if (element != attribute1 && element != attribute2) return;
        selectedIndex = Math.Max(options.FindIndex(option => option is WorldMapDialogLocationOption), 0);
    }

    T Add<T>(SceneObject template, string name, out Action chosen) where T : WorldMapDialogOption
    {
        var index = options.Count;
        var copy = World.Copy(template, optionContents.Owner);
        copy.Name = name;
        copy.Active = true;
        var option = copy.Get<T>()!;
        options.Add(option);
        chosen = () => SelectOption(index);
        return option;
    }

    void DestroyOptions()
    {
        foreach (var option in options)
        {
            option.Owner.Active = false;
            option.Owner.Destroy();
        }
        options.Clear();
        selectedIndex = 0;
    }

    void UpdateLocationOptions()
    {
        foreach (var option in locationOptions) option.UpdateLocationDialog(modeIndex == MULTI_MODE);
    }

    // A tutorial reads the pad past the focus: while it shows, no option may be selected, or its A would choose that too.
    void KeepSelection(bool takesInput)
    {
        var now = SelectedOption();
        if (!takesInput)
        {
            if (now >= 0) Events.Select(null);
            return;
        }
        if (now < 0 && options.Count > 0) options[selectedIndex].button.Select();
        if (now < 0 || now == selectedIndex) return;
        selectedIndex = now;
        if (World.Get<InputState>().LastDevice != InputDevice.Pointer) Play(SE.CURSOR);
    }

    int SelectedOption()
    {
        for (var i = 0; i < options.Count; i++)
            if (options[i].button.Owner == Events.Selected) return i;
        return -1;
    }
}
