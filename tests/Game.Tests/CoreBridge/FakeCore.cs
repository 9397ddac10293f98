using System.Runtime.InteropServices;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Tests.CoreBridge;

/// <summary>A core that notes how it is called and does what a test tells it.</summary>
sealed unsafe class FakeCore
{
    readonly Dictionary<string, Delegate> entries = [];

    public FakeCore()
    {
        On<Create>("Orvel_Create", seed => Note($"Orvel_Create({seed})"));
        On<Step>("Orvel_Update", (pad, size, roomFlag) =>
        {
            Note($"Orvel_Update({size}, {roomFlag:X})");
            return Update();
        });
        On<Ask>("Orvel_LateUpdate", () =>
        {
            Note("Orvel_LateUpdate");
            return LateUpdate();
        });
        On<HandOver>("Orvel_SynchronizeRemoteMessages", (count, buffer) =>
        {
            Note($"Orvel_SynchronizeRemoteMessages({count})");
            ReadMessages(count, buffer);
        });
        On<Create>("EffectLODSetting", on => Note($"EffectLODSetting({on})"));
        On<Ask>("Orvel_IsEnableSingleMenu", () => MenuAllowed ? 1 : 0);
        foreach (string plain in new[] { "Orvel_Initialize", "Orvel_Release" })
            On<Plain>(plain, () => Note(plain));
        foreach (var code in Enum.GetValues<SignatureCode>())
            On<Setter>($"Orvel_SetFunction{code}", (index, function) =>
            {
                Callbacks.Set(code, index, function);
                Setters.Add((code, index));
            });
        Run.Current.Get<NativeLibraries>().Register(QuendPluginIF.DLL_NAME, Find);
    }

    public delegate void Create(int value);

    public delegate int Step(void* pad, int size, int roomFlag);

    public delegate int Ask();

    public delegate void Plain();

    public delegate void HandOver(int count, byte* buffer);

    public delegate void Setter(int index, void* function);

    public List<string> Calls { get; } = [];

    public List<(SignatureCode Code, int Index)> Setters { get; } = [];

    public CoreCallbacks Callbacks { get; } = new();

    public Func<int> Update { get; set; } = () => 1;

    public Func<int> LateUpdate { get; set; } = () => 1;

    public HandOver ReadMessages { get; set; } = (_, _) => { };

    public bool MenuAllowed { get; set; }

    public void On<T>(string entry, T function) where T : Delegate => entries[entry] = function;

    void Note(string call) => Calls.Add(call);

    nint Find(string entry) => entries.TryGetValue(entry, out var function) ? Marshal.GetFunctionPointerForDelegate(function) : 0;
}
