namespace Velmor.Morx;

/// <summary>The files that instances use. A file goes with its last instance.</summary>
sealed class FileStore(Limits limits)
{
    readonly Dictionary<string, EffectFile> shared = [];
    readonly List<EffectFile> unread = [];

    public int Count { get; private set; }

    public int Bytes { get; private set; }

    public int Loading => unread.Count;

    /// <summary>Null when there is neither data nor a file of that name, or no room.</summary>
    public EffectFile? Take(string name, byte[]? data, bool isShared)
    {
        if (isShared && shared.TryGetValue(name, out var held) && (data is null || held.Status != eFileStatus.Error))
        {
            held.Users++;
            return held;
        }
        if (data is null || Count >= limits.Files) return null;
        var file = new EffectFile(name, data) { Users = 1 };
        if (isShared) shared[name] = file;
        unread.Add(file);
        Count++;
        Bytes += file.Bytes;
        return file;
    }

    public void Return(EffectFile file)
    {
        if (--file.Users > 0) return;
        if (shared.GetValueOrDefault(file.Name) == file) shared.Remove(file.Name);
        unread.Remove(file);
        Count--;
        Bytes -= file.Bytes;
    }

    /// <summary>Reads one step's share of the files, and one at least.</summary>
    public void Load() => Load((int)Math.Min(Math.Max(limits.LoadsPerStep, 1), unread.Count));

    public void LoadAll() => Load(unread.Count);

    void Load(int count)
    {
        for (var i = 0; i < count; i++) unread[i].Read();
        unread.RemoveRange(0, count);
    }
}
