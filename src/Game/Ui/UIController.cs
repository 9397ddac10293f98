using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>
/// Where screens, HUD parts and the members of the party are found. A screen leaves itself in the
/// <see cref="SafeAccessor{T}"/> of its own type while it exists; whoever asks there must expect nobody.
/// </summary>
public sealed partial class UIController : Component
{
    /// <summary>The one that was created last.</summary>
    public static UIController? instance => Run.Current.Get<Latest>().Registry.OrNull();

    /// <summary>
    /// The diary asks whether to show a new entry. Like its other notes here, this outlasts the scene of a replayed memory.
    /// </summary>
    public bool IsOpenDiaryDialogOpen { get; set; }

    public bool IsRecallDiary { get; set; }

    public int diarySelectMonsterIndex { get; set; }

    public int diarySelectOrderIndex { get; set; }

    /// <summary>The mirrors of the party, by seat.</summary>
    public static IReadOnlyList<ObjectAdapter?> players => Run.Current.Get<Party>().Members;

    public static void AddPlayer(int id, ObjectAdapter obj) => Run.Current.Get<Party>().Members[id] = obj;

    public static void RemovePlayer(int id)
    {
        if (id < Party.Seats) Run.Current.Get<Party>().Members[id] = null;
    }

    public static void ClearPlayers() => Array.Clear(Run.Current.Get<Party>().Members);

    /// <summary>Keeps the player's hands from the core while a screen is open.</summary>
    public static void SetInMenu(bool flag) => PadController.Instance?.SetInMenu(flag);

    /// <summary>Empties the place of a screen's type, unless another screen stands there by now.</summary>
    public static void Leave<T>(T screen) where T : EngineObject
    {
        if (SafeAccessor<T>.Instance == screen) SafeAccessor<T>.Instance = null;
    }

    protected override void OnCreated() => Run.Current.Get<Latest>().Registry = this;

    sealed class Latest
    {
        internal UIController? Registry;
    }

    sealed class Party
    {
        internal const int Seats = 4;

        // The members belong to the script that is being played.
        public Party() => OrvelEngine.onChangeScript += ClearPlayers;

        internal ObjectAdapter?[] Members { get; } = new ObjectAdapter?[Seats];
    }
}
