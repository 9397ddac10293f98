using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Actors;

/// <summary>The diary's book as the scripts of the game's two ends move it: by its animator's parameters, not by clips in slots.</summary>
sealed class DiaryBook(SceneObject model)
{
    const string GameOver = "qarn_2";
    const string Ending = "qarn_4";
    const string LieOpen = "IsNotWorldMenuOpenForce";

    public bool HasAnimator => Animator is not null;

    static string? Script => OrvelEngine.Instance?.GetCurrentScriptName();

    Animator? Animator => field = field.OrNull() ?? model.GetInChildren<Animator>();

    public static bool Is(SceneObject model) => model.Name.StartsWith("f052(Clone)", StringComparison.Ordinal);

    /// <summary>The core binds a buffer to a slot.</summary>
    public void Prepare(int buffer)
    {
        if (Script is GameOver or Ending && buffer == 0) Animator?.SetBool("IsWorldMenu", false);
        Fire((Script, buffer) switch
        {
            (GameOver or Ending, 0 or 1) => LieOpen,
            (GameOver, 2) or (Ending, 3) => "LastL",
            (GameOver, 3) => "Close",
            _ => null,
        });
    }

    /// <summary>The core starts a buffer.</summary>
    public void Start(int buffer) => Fire((Script, buffer) switch
    {
        (GameOver, 3) => "Open",
        (Ending, 3) => "LastL",
        (Ending, 1) => "Close",
        _ => null,
    });

    void Fire(string? trigger)
    {
        if (trigger is not null) Animator?.SetTrigger(trigger);
    }
}
