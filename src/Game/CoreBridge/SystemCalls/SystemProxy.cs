using Velmor.Game.Actors;
using Velmor.Game.Foundation;

namespace Velmor.Game.CoreBridge;

/// <summary>Answers what the core asks about the system around it. Here: the work that takes several frames.</summary>
public static partial class SystemProxy
{
    const int PreloadGroups = 4;
    const int ModelsInGroup = 32;

    [Flags]
    public enum TaskCompleteFlag
    {
        WAIT_TASK_ASSETBUNDLE_LOAD = 1,
        WAIT_TASK_CHARACTER_CREATE = 2,
        WAIT_TASK_NORMAL = WAIT_TASK_ASSETBUNDLE_LOAD | WAIT_TASK_CHARACTER_CREATE,
    }

    public static int IsAsyncTaskCompleted(long id) => OrvelAsyncTaskController.IsCompleted(id) ? 1 : 0;

    public static unsafe void CancelAsyncTask(nint id) => OrvelAsyncTaskController.Cancel(*(long*)id);

    public static int IsAsyncLoadModelCompleted(long id) => CharacterFactory.Instance?.IsCreateCharacterCompleted(id) == false ? 0 : 1;

    public static unsafe void CancelCreateCharacter(nint id) => CharacterFactory.Instance?.CancelCreate(*(long*)id);

    public static int CancelCharacterCreation()
    {
        CharacterFactory.Instance?.CancelAllProcess();
        return 0;
    }

    /// <summary>1 when nothing of the kinds in <see cref="TaskCompleteFlag"/> is under way.</summary>
    public static int IsTaskCompleted(int flags)
    {
        var makesModels = CharacterFactory.Instance is { } factory && (!factory.IsAllCreateCharacterCompleted() || factory.IsLoading);
        if ((flags & (int)TaskCompleteFlag.WAIT_TASK_CHARACTER_CREATE) != 0 && makesModels) return 0;
        if ((flags & (int)TaskCompleteFlag.WAIT_TASK_ASSETBUNDLE_LOAD) != 0 && AssetBundleManager.IsLoading) return 0;
        return 1;
    }

    /// <summary>Whether anything is under way for which the core may have to wait.</summary>
    public static bool IsAnyTaskUnderWay() =>
        OrvelAsyncTaskController.IsBusy || IsTaskCompleted((int)TaskCompleteFlag.WAIT_TASK_NORMAL) == 0;

    /// <summary>The table has a row of model numbers for each type of model; 0 is none.</summary>
    public static unsafe void PreloadModel(nint table)
    {
        if (CharacterFactory.Instance is not { } factory) return;
        for (var group = 0; group < PreloadGroups; group++)
            foreach (var model in new ReadOnlySpan<short>((short*)table + group * ModelsInGroup, ModelsInGroup))
                if (model > 0) factory.RequestLoad((CharacterFactory.ModelType)group, model);
    }

    public static void ReleaseAsset(nint asset)
    {
        if (asset == 0) AssetBundleManager.StartUnloadUnusedAssets();
    }
}
