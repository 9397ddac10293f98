namespace Velmor.Game.CoreBridge;

/// <summary>Answers what the core asks about the system around it.</summary>
public static unsafe class SystemProxy
{
    public static int IsAsyncTaskCompleted(long id) => OrvelAsyncTaskController.IsCompleted(id) ? 1 : 0;

    public static void CancelAsyncTask(nint id) => OrvelAsyncTaskController.Cancel(*(long*)id);
}
