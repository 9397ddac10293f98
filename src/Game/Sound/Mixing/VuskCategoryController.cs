namespace Velmor.Game.Sound;

/// <summary>One of the categories through which the engine mixes.</summary>
public sealed class VuskCategoryController
{
    readonly API.CategoryInfo info_;
    readonly ulong hcategory_;
    float volume_ = 1;

    public VuskCategoryController(API.CategoryInfo info)
    {
        info_ = info;
        API.vuskGetCategoryHandle(out hcategory_, info.Number);
    }

    public string Name => info_.Name;

    public int Number => info_.Number;

    /// <summary>What was last set here; the engine is not asked.</summary>
    public float Volume
    {
        get => volume_;
        set => API.vuskCategorySetVolume(hcategory_, volume_ = value, 0);
    }

    public void Stop(float fadeTime) => API.vuskCategoryStop(hcategory_, fadeTime);

    public void Suspend(float fadeTime) => API.vuskCategorySuspend(hcategory_, fadeTime);

    public void Resume(float fadeTime) => API.vuskCategoryResume(hcategory_, fadeTime);
}
