using System.Runtime.InteropServices;
using Velmor.Boundary.Vusk;
using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>Owns one bank of the sound engine, and steers the sound that was last started from it.</summary>
public unsafe partial class VuskSound : Component
{
    const int BufferPerStream = 32_768;

    [Setting] public DataFile? VuskSoundFile;
    [Setting] public string? StreamingFilePath;
    [Setting] public bool IsStreamingPlay;
    [Setting] public EReadMode ReadMode;

    /// <summary>The image of a bank that was made from bytes. The engine reads it in place.</summary>
    void* pAsset_;

    ulong hbank_;
    bool asyncDestroy;
    bool isCopy;

    public enum EReadMode
    {
        TextAsset,
        StreamingAssets,
        ExternalStorage,
    }

    public void* RawData => pAsset_;

    public ulong Bank => hbank_;

    public string? AssetName => ReadMode == EReadMode.TextAsset ? VuskSoundFile?.Name ?? "_null_" : StreamingFilePath;

    public virtual int StreamCount => 1;

    public string GetAssetPath() => ReadMode == EReadMode.TextAsset ? "" : StreamingFilePath ?? "";

    public bool IsValidStreamingFilePath(string path) =>
        ReadMode != EReadMode.ExternalStorage || File.Exists(path) || Refuse($"Can't find {path} !");

    public void Load()
    {
        if (!IsEngineActive()) return;
        if (ReadMode != EReadMode.TextAsset) LoadFromPath();
        else if (VuskSoundFile is null) Refuse($"Please set Vusk Sound File to {Owner.Name}");
        else Load(VuskSoundFile.Bytes);
    }

    public void Load(byte[]? bytes)
    {
        if (!IsEngineActive() || ReadMode != EReadMode.TextAsset) return;
        if (bytes is null) Refuse("Please specify Vusk Sound File.");
        else if (IsStreamingPlay) Refuse("TextAsset doesn't support streaming-play");
        else if (SoundImage.IsCut(bytes)) Refuse("A sound file lacks its end.");
        else
        {
            FreeBank();
            pAsset_ = NativeMemory.Alloc((nuint)bytes.Length);
            bytes.CopyTo(new Span<byte>(pAsset_, bytes.Length));
            API.vuskCreateBank(out hbank_, pAsset_);
        }
    }

    /// <summary>Lets the engine give the bank up in its own time; then the component removes itself.</summary>
    public void DestroyAsync()
    {
        if (!API.vuskIsActive()) return;
        asyncDestroy = true;
        if (!isCopy) API.vuskBankDestroy(hbank_, isAsync: true);
    }

    public void StopBank() => API.vuskBankStopSounds(hbank_, 0);

    /// <summary>Another handle on the same bank and sound. Only the original frees them.</summary>
    public VuskSound DeepCopy()
    {
        var copy = (VuskSound)MemberwiseClone();
        copy.isCopy = true;
        return copy;
    }

    protected override void OnFrame()
    {
        if (Is3DSound && hsound_ != 0) MoveTo(Position, isMove: true);
        if (asyncDestroy && !API.vuskBankIsValid(hbank_)) Destroy();
    }

    protected override void OnDestroyed()
    {
        if (!isCopy) FreeBank();
    }

    void FreeBank()
    {
        // A release that is still under way is finished now, so that the image is never freed under the engine.
        var isDone = hbank_ == 0 || !API.vuskIsActive() || asyncDestroy && !API.vuskBankIsValid(hbank_);
        if (!isDone) API.vuskBankDestroy(hbank_, isAsync: false);
        NativeMemory.Free(pAsset_);
        pAsset_ = null;
        hbank_ = 0;
    }

    void LoadFromPath()
    {
        var path = GetAssetPath();
        if (!IsValidStreamingFilePath(path)) return;
        FreeBank();
        var isExternal = ReadMode == EReadMode.ExternalStorage;
        if (IsStreamingPlay) API.vuskCreateStreamBank(out hbank_, path, StreamCount * BufferPerStream, StreamCount, isExternal);
        else API.vuskCreateBankFromPath(out hbank_, path, isExternal);
    }

    bool IsEngineActive() => API.vuskIsActive() || Refuse("Vusk is not initialized!");

    bool Refuse(string why)
    {
        World.Log.Error(why);
        return false;
    }
}
