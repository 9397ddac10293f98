using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Senses;

/// <summary>The effects that a developer has switched off in the client: a rule for all, and a list of exceptions.</summary>
sealed unsafe class EffectSwitches(CoreCallbacks client)
{
    const int Most = 64;

    readonly (int File, int Number)[] exceptions = new (int, int)[Most];
    int count;
    byte playsAsARule = 1;

    public void Read()
    {
        fixed (void* list = exceptions, rule = &playsAsARule)
        {
            var ask = new EffectEnableStatusGet { defaultEnablePtr = (nint)rule, ignoreListMax = Most, ignoreListBufferPtr = (nint)list };
            count = Math.Clamp(client.Call(FuncIP.EffectGetEnableStatus, ref ask), 0, Most);
        }
    }

    public bool Allow(int file, int number) => playsAsARule != 0 != exceptions.AsSpan(0, count).Contains((file, number));
}
