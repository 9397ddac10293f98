using static Velmor.Game.Text.MessageWindow;

namespace Velmor.Game.Text;

/// <summary>The records of a message, and what its tags have said about the whole of it.</summary>
/// <param name="vars">The values of its window, which the core shares.</param>
public sealed class ParsedMessage(int[] vars)
{
    public int[] vars { get; } = vars;

    public List<Character> characterList { get; } = [];

    /// <summary>Moves the window, in the core's screen.</summary>
    public int offsetX { get; internal set; }

    public int offsetY { get; internal set; }

    /// <summary>The value that must not be 0 before a page goes by itself; -1 for none.</summary>
    public int varWait { get; internal set; } = -1;

    /// <summary>The value that counts the counting tags passed.</summary>
    public int tagIncIdx { get; internal set; } = -1;

    /// <summary>The lines after the choice tag are answers.</summary>
    public bool chooseOptions { get; internal set; }

    public int nOptions { get; internal set; } = 1;

    /// <summary>Where the cursor begins; later the answer, -1 for the one that cancels.</summary>
    public int currentOption { get; internal set; }

    public int cancelOption { get; internal set; }

    public int currentfadeoutSpeed { get; internal set; }

    public bool messageAutoEnd { get; internal set; }

    public bool autopage { get; internal set; }

    public bool canSkip { get; internal set; } = true;

    public bool playMaleVoice { get; internal set; } = true;

    public void SetMessageValue(int index, int value)
    {
        if (HasValue(index)) vars[index] = value;
    }

    /// <summary>Value 0 is the answer of a choice, so it is -1 while the option that cancels is the current one.</summary>
    public int GetMessageValue(int index)
    {
        if (index == 0) AdjustCancelOption();
        return ValueAt(index);
    }

    internal int ValueAt(int index) => HasValue(index) ? vars[index] : 0;

    internal void SetSelectOption() => SetMessageValue(0, currentOption);

    internal void ReturnRecords()
    {
        foreach (var record in characterList) CharacterPool.Shared.Return(record);
        characterList.Clear();
    }

    void AdjustCancelOption()
    {
        if (chooseOptions && currentOption >= 0 && currentOption == cancelOption) SetMessageValue(0, -1);
    }

    bool HasValue(int index) => index >= 0 && index < vars.Length;
}
