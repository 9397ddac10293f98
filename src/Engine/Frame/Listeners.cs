namespace Velmor.Engine;

/// <summary>Calls those who listen to an event. One that throws is logged, and the others still hear of it.</summary>
public static class Listeners
{
    public static void Tell<T>(this T? listeners, Log log, Action<T> call) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener);
            }
            catch (Exception e)
            {
                log.Error($"{listener.Method.DeclaringType?.Name}.{listener.Method.Name}: {e}");
            }
        }
    }
}
