using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>A place where a screen leaves itself while it exists. The log shows who forgot to clear it.</summary>
public static class SafeAccessor<T> where T : EngineObject
{
    public static T? Instance
    {
        get => Run.Current.Get<Slot>().Value.OrNull();
        set
        {
            var slot = Run.Current.Get<Slot>();
            if (!value.Exists()) Current.Log.Info($"SafeAccessor: free {typeof(T).FullName}");
            else if (slot.Value.Exists()) Current.Log.Error($"SafeAccessor: leak {typeof(T).FullName}！ Old Instance Exist!!");
            else Current.Log.Info($"SafeAccessor: set {typeof(T).FullName}");
            slot.Value = value;
        }
    }

    sealed class Slot
    {
        internal T? Value;
    }
}
