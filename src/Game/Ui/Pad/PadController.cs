using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>
/// Gathers all that the player's hands do, once a frame, into one pad record. Screens ask it here; the core reads a copy,
/// thinned out while a menu, the chat or a tutorial owns the input.
/// </summary>
public sealed unsafe class PadController : SingletonSkribFast<PadController>
{
    /// <summary>From a direction of the main stick to the same one of the digital pad.</summary>
    public const int PAD_ANALOG_TO_DIGIT_SHIFT = 24;

    /// <summary>The names whose buttons, on the screen or on a device, press a button of the pad.</summary>
    static readonly (string Name, PadStatusFlag Button)[] NamedButtons =
    [
        (InputAlias.Button.Submit, PadStatusFlag.PAD_BUTTON_A),
        (InputAlias.Button.Action, PadStatusFlag.PAD_BUTTON_A),
        (InputAlias.Button.Touch, PadStatusFlag.PAD_BUTTON_A),
        (InputAlias.Button.Cancel, PadStatusFlag.PAD_BUTTON_B),
        (InputAlias.Button.Hand, PadStatusFlag.PAD_BUTTON_B),
        (InputAlias.Button.Zib, PadStatusFlag.PAD_BUTTON_X),
        (InputAlias.Button.Menu, PadStatusFlag.PAD_BUTTON_Y),
        (InputAlias.Button.L, PadStatusFlag.PAD_TRIGGER_L),
        (InputAlias.Button.R, PadStatusFlag.PAD_TRIGGER_R),
        (InputAlias.Button.StartButton, PadStatusFlag.PAD_BUTTON_START | PadStatusFlag.PAD_BUTTON_EXT_R),
    ];

    /// <summary>Replaced, never changed: an action may open a screen that adds its own.</summary>
    (string Name, Action Action)[] customActions = [];

    PadStatusParam raw;
    PadStatusParam* rawBuffer;
    bool isBufferDirty = true;
    bool isCurrent;
    bool isCombineDigitalAxis = true;
    PadStatusFlag forceButton;
    Mode controlMode;
    InputState input = null!;
    VirtualControls controls = null!;

    /// <summary>Who owns the input beside the game itself.</summary>
    [Flags]
    public enum Mode : uint
    {
        Debug = 1,
        Menu = 2,
        Chat = 4,
        MultiplayMenu = 8,
        Tutorial = 16,
        Message = 32,
        CommonMask = 0xFFFFFFFE,
    }

    /// <summary>The phase of the first touch.</summary>
    public enum TouchInfo
    {
        Began = 0,
        Moved = 1,
        Stationary = 2,
        Ended = 3,
        Canceled = 4,
        None = 99,
    }

    /// <summary>The record that screens ask: empty while input is off.</summary>
    public PadStatusParam Status => isCurrent ? raw : default;

    public bool IsInputActive { get; private set; }

    /// <summary>How far a stick is pushed before that counts; the core may change it.</summary>
    public float AnalogDepth { get; set; } = 0.1f;

    /// <summary>The bytes of <see cref="RawData"/>.</summary>
    public static int RawDataSize => sizeof(PadStatusParam);

    /// <summary>What the core may know of the hands, in memory that it can read.</summary>
    public PadStatusParam* RawData
    {
        get
        {
            if (isBufferDirty) UpdateBuffer();
            return rawBuffer;
        }
    }

    /// <summary>Samples the hands; the core's driver calls it once a frame, before the core's step.</summary>
    public void UpdateState()
    {
        isBufferDirty = true;
        if (MyTouchPad.Instance.Exists())
        {
            PadRecorder.BeginFrame(ref raw);
            RunCustomActions();
            PadRecorder.Record(ref raw, ReadHands(), AnalogDepth);
            isCurrent = IsInputActive;
        }
        else
        {
            // Nothing is sampled without the touch stick; what was held last must not read as held for good.
            raw = default;
        }
    }

    /// <summary>Input counts from the next sample on.</summary>
    public void ActivateInput() => IsInputActive = true;

    /// <summary>Input is off at once.</summary>
    public void DeactivateInput()
    {
        IsInputActive = isCurrent = false;
        isBufferDirty = true;
    }

    /// <summary>Any of the buttons went down this frame.</summary>
    public bool IsButtonDown(PadStatusFlag button) => (Status.m_down & Digital(button)) != 0;

    /// <summary>Any of the buttons went down this frame or repeats.</summary>
    public bool IsButtonRepeat(PadStatusFlag button) => (Status.m_repeat & Digital(button)) != 0;

    /// <summary>Any of the buttons is held.</summary>
    public bool IsButton(PadStatusFlag buttons) => (Status.m_button & (uint)buttons) != 0;

    /// <summary>All of the buttons are held.</summary>
    public bool IsButtonMatch(PadStatusFlag buttons) => (Status.m_button & (uint)buttons) == (uint)buttons;

    /// <summary>The main stick points in any of the directions.</summary>
    public bool IsButtonAnalog(PadStatusFlag button) => (Status.m_buttonAnalog & (uint)button) != 0;

    public void GetRightStick(out float horizontal, out float vertical) =>
        (horizontal, vertical) = (Status.m_substickXF, Status.m_substickYF);

    /// <summary>Presses buttons for the player, in the next sample only. A later call before it takes the place of this one.</summary>
    public void ForceButtonPress(PadStatusFlag flag) => forceButton = flag;

    /// <summary>Adds buttons to the record at once; for custom actions.</summary>
    public void SetButton(PadStatusFlag flag)
    {
        raw.m_button |= (uint)flag;
        isBufferDirty = true;
    }

    /// <summary>Lets an action run in every sample in which the button of this name is held.</summary>
    public void RegisterCustomAction(string inputAliasName, Action action) => customActions = [.. customActions, (inputAliasName, action)];

    public void UnregisterCustomAction(string inputAliasName, Action action)
    {
        var at = Array.IndexOf(customActions, (inputAliasName, action));
        if (at >= 0) customActions = [.. customActions[..at], .. customActions[(at + 1)..]];
    }

    public void SetInMenu(bool on) => Switch(Mode.Menu, on);

    public void SetInChat(bool on) => Switch(Mode.Chat, on);

    public void SetMultyPlayMode(bool on) => Switch(Mode.MultiplayMenu, on);

    public void SetTutorialPlayMode(bool on) => Switch(Mode.Tutorial, on);

    public void SetControlMode(Mode mode) => Switch(mode, true);

    public void ResetControlMode(Mode mode) => Switch(mode, false);

    public Mode GetControlMode() => controlMode;

    /// <summary>Whether the digital pad also moves the main stick. Every change of the mode sets it anew.</summary>
    public bool GetIsCombineDigitalAxis() => isCombineDigitalAxis;

    public void SetIsCombineDigitalAxis(bool combine) => isCombineDigitalAxis = combine;

    public void SetDepth(float depth) => AnalogDepth = depth;

    /// <summary>The developers' panels ask for a second pad, whose words in the record nothing fills.</summary>
    public bool IsButtonDown_DEBUG(PadStatusFlag button) => (Status.m_debugDown & (uint)button) != 0;

    public bool IsButtonRepeat_DEBUG(PadStatusFlag button) => (Status.m_debugRepeat & (uint)button) != 0;

    public bool IsButtonPressedDEBUG(PadStatusFlag button) => (Status.m_debugButton & (uint)button) != 0;

    public bool IsDebugMenuOpened() => Status.m_bDebug != 0;

    /// <summary>The phase of touch 0.</summary>
    public TouchInfo GetTouch() => input.Touches is [var touch, ..] ? (TouchInfo)touch.Phase : TouchInfo.None;

    /// <summary>True in the frame in which touch 0 begins, with its place on the screen.</summary>
    public bool GetTouchPosition(out Vector3 position)
    {
        var began = GetTouch() == TouchInfo.Began;
        position = began ? GetTouchPosition() : default;
        return began;
    }

    /// <summary>The place of touch 0 on the screen, zero without one.</summary>
    public Vector3 GetTouchPosition() => input.Touches is [var touch, ..] ? new Vector3(touch.Position, 0) : default;

    protected override void OnCreated()
    {
        if (!CheckInstance()) return;
        input = World.Get<InputState>();
        controls = World.Get<VirtualControls>();
        rawBuffer = (PadStatusParam*)NativeMemory.AllocZeroed((nuint)sizeof(PadStatusParam));
        World.SceneLoaded += OnSceneLoaded;
    }

    protected override void OnDestroyed()
    {
        World.SceneLoaded -= OnSceneLoaded;
        NativeMemory.Free(rawBuffer);
        rawBuffer = null;
        base.OnDestroyed();
    }

    void RunCustomActions()
    {
        foreach (var (name, action) in customActions)
            if (controls.IsHeld(name)) action.Tell(World.Log, static call => call());
    }

    PadHands ReadHands()
    {
        // In a pause nothing moves smoothly any more.
        var raw = World.Clock.Scale == 0;
        float Controls(string axis) => raw ? controls.RawAxis(axis) : controls.Axis(axis);
        float Device(string axis) => raw ? input.RawAxis(axis) : input.Axis(axis);

        var stick = new Vector2(Controls(InputAlias.Axis.Horizontal), Controls(InputAlias.Axis.Vertical));
        var digital = new Vector2(Device(InputAlias.Axis.HorizontalDigit), Device(InputAlias.Axis.VerticalDigit));
        var sub = new Vector2(Controls(InputAlias.Axis.HorizontalSub), Controls(InputAlias.Axis.VerticalSub));
        if (isCombineDigitalAxis && stick == Vector2.Zero) stick = digital;

        var buttons = forceButton;
        forceButton = 0;
        if (input.IsHeld(Key.Escape)) buttons |= PadStatusFlag.PAD_ANDROID_BACK;
        foreach (var (name, button) in NamedButtons)
            if (controls.IsHeld(name)) buttons |= button;
        return new PadHands(stick, digital, sub, buttons);
    }

    void UpdateBuffer()
    {
        isBufferDirty = false;
        *rawBuffer = CorePad.Filter(Status, controlMode);
    }

    void Switch(Mode mode, bool on)
    {
        controlMode = on ? controlMode | mode : controlMode & ~mode;
        isCombineDigitalAxis = (controlMode & (Mode.Chat | Mode.MultiplayMenu)) == 0;
        isBufferDirty = true;
    }

    void OnSceneLoaded(Scene scene, bool additive)
    {
        if (!additive) Switch(Mode.CommonMask, false);
    }

    // In the chat the stick steers the game and only the digital pad the screens. Elsewhere one does what the other does.
    uint Digital(PadStatusFlag button)
    {
        const uint directions = (uint)PadStatusFlag.PAD_BUTTON_UDLR;
        var asked = (uint)button;
        if (isCombineDigitalAxis) return asked | asked >> PAD_ANALOG_TO_DIGIT_SHIFT & directions;
        return asked & ~directions | (asked & directions) << PAD_ANALOG_TO_DIGIT_SHIFT;
    }
}
