/*
 * Keeps the chosen tool and the mode, and matches buttons, cursor picture and help text to them.
 * ChangeCommand is the way to a new tool, with GetNextCommand and GetPreviousCommand supplying its
 * neighbour. ChangeMode serves the player and adds sound and guide to SetMode, which OpenUI calls
 * directly. The scissors share one step counter, which PickZibFur and UpdatePaint drive.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

// The tool in the player's hand, and whether that hand paints or turns the mascot.
partial class ZibPaintController
{
    const int StepsOfAScissorsFrame = 2;

    /// <summary>The cursor's pictures while the scissors close and open.</summary>
    static readonly int[] scissorsAnimeIndex = [4, 5, 6, 5];

    /// <summary>As the tools stand on the screen.</summary>
    static readonly Command[] ToolOrder = [Command.PaintRed, Command.PaintBlue, Command.PaintGreen, Command.Cut, Command.Wash];

    [Setting] Image[] commandButtonBgs = [];

    /// <summary>Not chosen, and chosen.</summary>
    [Setting] Sprite[] commandButtonBgSprites = [];

    [Setting] Image cursorImage = null!;

    /// <summary>One for each tool, and two more of the scissors.</summary>
    [Setting] Sprite[] cursorSprites = [];

    [Setting] Image modeChangeImage = null!;
    [Setting] Label modeChangeText = null!;
    [Setting] Sprite[] modeChangeSprites = [];

    Mode currentMode;
    int scissorsAnimeStep;

    /// <summary>
    /// The numbers index the button and cursor arrays and go to the core, so they must keep their
    /// order, which differs from ToolOrder.
    /// </summary>
    public enum Command
    {
        PaintRed,
        PaintBlue,
        PaintGreen,
        Wash,
        Cut,
        Max,
    }

    public enum Mode
    {
        PaintMode,
        ViewMode,
        Max,
    }

    public Command currentCommand { get; private set; } = Command.Cut;

    /// <summary>
    /// Steps 0 and 1 give frame 0, steps 2 and 3 frame 1, and step 8 is frame 0 again.
    /// </summary>
    int ScissorsFrame => scissorsAnimeStep / StepsOfAScissorsFrame % scissorsAnimeIndex.Length;

    public void ChangeCommand(Command newCommand, bool userControl)
    {
        // Below 0 becomes Cut, and above Cut, such as Max, becomes PaintRed.
        var tool = newCommand < 0 ? Command.Cut : newCommand > Command.Cut ? Command.PaintRed : newCommand;
        // The old button is cleared before the new one is lit, so choosing the same tool again
        // leaves it lit.
        commandButtonBgs[(int)currentCommand].Sprite = commandButtonBgSprites[0];
        commandButtonBgs[(int)tool].Sprite = commandButtonBgSprites[1];
        cursorImage.Sprite = cursorSprites[(int)tool];
        if (tool != currentCommand)
        {
            scissorsAnimeStep = 0;
            currentCommand = tool;
            if (userControl) Play(SE.PAGE);
        }
        ShowGuide();
    }

    public Command GetNextCommand() => ToolBeside(1);

    public Command GetPreviousCommand() => ToolBeside(-1);

    public void SetMode(Mode mode)
    {
        if (mode == currentMode) return;
        currentMode = mode;
        cursorImage.Enabled = mode == Mode.PaintMode;
        modeChangeText.SetGameText(mode == Mode.PaintMode ? ZibPaintText.PaintMode : ZibPaintText.ViewMode);
        modeChangeImage.Sprite = modeChangeSprites[(int)mode];
        touchIgnore = true;
    }

    public void ChangeMode()
    {
        if (currentMode == Mode.PaintMode) StopZibTurn();
        SetMode(currentMode == Mode.PaintMode ? Mode.ViewMode : Mode.PaintMode);
        ShowGuide();
        Play(SE.DECISION);
    }

    /// <summary>Lets the scissors finish their snip.</summary>
    public void StopScissorsAnime()
    {
        // Moves one step a call, so it needs repeating: from step 3, five calls reach step 8 and
        // the first picture.
        if (ScissorsFrame != 0) UpdateScissorsAnime();
    }

    void UpdateScissorsAnime()
    {
        scissorsAnimeStep++;
        cursorImage.Sprite = cursorSprites[scissorsAnimeIndex[ScissorsFrame]];
    }

    /// <summary>
    /// Adding the length keeps the index from going negative: from PaintRed, (0 - 1 + 5) % 5 is 4,
    /// which is Wash.
    /// </summary>
    Command ToolBeside(int step) => ToolOrder[(Array.IndexOf(ToolOrder, currentCommand) + step + ToolOrder.Length) % ToolOrder.Length];

    void ShowGuide()
    {
        var guide = currentCommand switch
        {
            Command.Cut => PadHelpText.ZibPaint_CutFur,
            Command.Wash => PadHelpText.ZibPaint_WashFur,
            _ => PadHelpText.ZibPaint_PaintFur,
        };
        PadHelpControllerFast.Instance?.SetText(guide, isAnim: false, isMobile: true);
        if (currentMode == Mode.ViewMode) PadHelpControllerFast.Instance?.Hide(isAnim: false);
    }
}
