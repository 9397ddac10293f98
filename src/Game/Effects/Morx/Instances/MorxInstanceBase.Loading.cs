using System.Text;
using Velmor.Boundary;
using Velmor.Boundary.Morx;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

// From the effect file to the runtime's handle.
partial class MorxInstanceBase
{
    const uint NotAsked = uint.MaxValue;

    [Setting] public Texture?[] Textures = [];

    /// <summary>The runtime may serve a file that it already holds under this name.</summary>
    [Setting] public bool IsSharedResource = true;

    /// <summary>Comes back in the runtime's records; for collisions it is the layer mask.</summary>
    [Setting] public int UniqueParam = -1;
    [Setting] public bool IsLoadOnAwake = true;
    [Setting] public bool IsViewCulling = true;

    /// <summary>0 leaves it to the runtime.</summary>
    [Setting] public float BoundingRadius;

    uint m_SystemMemory, m_VideoMemory;

    public event Action<SceneObject>? LoadStartEvent;

    public event Action<SceneObject>? LoadedEvent;

    /// <summary>Gives the bytes of a path, before the resource store is asked.</summary>
    public static ref Func<string, byte[]?>? LoadResourceDirectEvent => ref Run.Current.Get<Sources>().Direct;

    public static ref Func<string, DataFile?> LoadResourceEvent => ref Run.Current.Get<Sources>().Load;

    /// <summary>The resource store frees what nobody holds by itself, so at first nobody listens.</summary>
    public static ref Action<string, DataFile>? UnloadResourceEvent => ref Run.Current.Get<Sources>().Unload;

    [Setting] public string FilePath { get; private set; } = "";

    /// <summary>The effect file, when it is stored with the template.</summary>
    [Setting] public DataFile? VfxbAsset { get; private set; }

    public byte[] NameUTF8 => GetNameUTF8(VfxbAsset?.Name ?? FilePath);

    public int TextAssetSize => VfxbAsset?.Bytes.Length ?? 0;

    public bool Loaded => IsLoaded();

    public bool LoadError => IsLoadError();

    /// <summary>The name up to its first full stop, with a zero behind it.</summary>
    public static byte[] GetNameUTF8(string name) => Encoding.UTF8.GetBytes(name.Split('.')[0] + '\0');

    public void SetVfxbTextAsset(string path, DataFile? asset) => (FilePath, VfxbAsset) = (path, asset);

    public void UnloadTextAsset() => VfxbAsset = null;

    public void SetTexture(IEnumerable<Texture?> textures) => Textures = [.. textures];

    public void SwapTexture(string name, Texture? texture) => SetTexture(Textures.Select(old => old?.Name == name ? texture : old));

    public void SwapTexture(int index, Texture? texture)
    {
        if (index >= 0 && index < Textures.Length) Textures[index] = texture;
    }

    public void SetLabelTexture(string label, Texture texture)
    {
        if (HasHandle) Plugin.SetLabelTexture(m_InstanceHandle, label, texture, mipCount: 1);
    }

    public void CreateTextureInfo(out nint[]? pointers)
    {
        var device = DrawingSystem.Of(World).Device;
        pointers = Textures.Length == 0 ? null : [.. Textures.Select(texture => texture.Exists() ? device.HandleOf(texture) : 0)];
    }

    public uint GetUsingSystemMemory() =>
        m_SystemMemory == NotAsked ? m_SystemMemory = Plugin.GetSystemMemory(m_InstanceHandle) : m_SystemMemory;

    public uint GetUsingVideoMemory() =>
        m_VideoMemory == NotAsked ? m_VideoMemory = Plugin.GetVideoMemory(m_InstanceHandle) : m_VideoMemory;

    /// <summary>Hands the effect file to the runtime inside this call.</summary>
    public void Load()
    {
        if (!BeginLoad(MissFile)) return;
        if (LacksFile)
        {
            if (LoadResourceEvent(FilePath) is { } asset)
            {
                Create(asset.Bytes);
                UnloadResourceEvent?.Invoke(FilePath, asset);
            }
            else MissFile();
        }
        EndLoad();
    }

    public void Unload()
    {
        m_PlayingStatus = ePlayingStatus.Empty;
        m_RequestStatus = eRequestStatus.None;
        m_SystemMemory = m_VideoMemory = NotAsked;
        ForgetPlayback();
        if (HasHandle) Plugin.ReleaseInstance(m_InstanceHandle);
        m_InstanceHandle = 0;
    }

    /// <summary>A load ends only when this is asked, as every update does.</summary>
    public bool IsLoaded()
    {
        if (m_PlayingStatus != ePlayingStatus.Loading) return m_PlayingStatus is ePlayingStatus.Playing or ePlayingStatus.Standby;
        var status = Plugin.GetStatus(m_InstanceHandle);
        if (status == eFileStatus.Loaded) Succeed();
        if (status == eFileStatus.Error) Fail();
        return status == eFileStatus.Loaded;
    }

    public bool IsLoadError() =>
        m_PlayingStatus == ePlayingStatus.LoadErr || HasHandle && Plugin.GetStatus(m_InstanceHandle) == eFileStatus.Error;

    /// <summary>The load has begun, and further sources are to be tried.</summary>
    protected bool LacksFile => !HasHandle && VfxbAsset is null;

    /// <summary>Tries the stored file, the runtime's own and the direct source. False when there is nothing to load.</summary>
    protected bool BeginLoad(Action? missed)
    {
        InitRef();
        if (m_PlayingStatus != ePlayingStatus.Empty || HasHandle) return false;
        LoadStartEvent?.Invoke(Owner);
        if (VfxbAsset is not null) Create(VfxbAsset.Bytes);
        if (LacksFile && IsSharedResource) Create(null);
        if (LacksFile && LoadResourceDirectEvent is { } direct)
        {
            if (direct(FilePath) is { } bytes) Create(bytes);
            else missed?.Invoke();
        }
        return true;
    }

    protected void Create(byte[]? bytes)
    {
        CreateTextureInfo(out var textures);
        m_InstanceHandle = Plugin.CreateInstance(NameUTF8, bytes, Owner.Id, UniqueParam, textures, IsSharedResource);
    }

    protected void EndLoad()
    {
        if (HasHandle) m_PlayingStatus = ePlayingStatus.Loading;
        m_SystemMemory = m_VideoMemory = NotAsked;
        ForgetPlayback();
        if (IsAutoRun) Play();
    }

    void MissFile() => MorxLogError($"<size=15>[FLURRIN] MorxInstance.Load({FilePath}) => 読み込みに失敗</size>");

    void Succeed()
    {
        m_PlayingStatus = ePlayingStatus.Standby;
        Plugin.SetViewCullingBoundingSphere(m_InstanceHandle, IsViewCulling, BoundingRadius);
        LoadedEvent?.Invoke(Owner);
    }

    void Fail()
    {
        LoadedEvent?.Invoke(Owner);
        if (m_PlayingStatus == ePlayingStatus.Playing)
        {
            PlayedEvent?.Invoke(Owner);
            StoppedEvent?.Invoke(Owner);
        }
        m_PlayingStatus = ePlayingStatus.LoadErr;
        if (IsAutoRelease) Owner.Destroy();
        PlayEnded = true;
    }

    sealed class Sources
    {
        internal Func<string, byte[]?>? Direct;
        internal Func<string, DataFile?> Load = static path => Current.World.Get<Bundles>().Resource<DataFile>(path);
        internal Action<string, DataFile>? Unload;
    }
}
