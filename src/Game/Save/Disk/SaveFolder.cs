using System.Buffers.Binary;
using static Velmor.Game.Save.SaveLoadErrCode;

namespace Velmor.Game.Save;

/// <summary>
/// The folder of the save file. Wherever a write is broken off, the old or the new save is there to be read.
/// A file is the length of its body, four bytes little-endian, and the body. Its operations block, so they belong on a worker.
/// </summary>
public sealed class SaveFolder(string dataFolder)
{
    const string m_SaveNAME = "QARN_SaveData";

    /// <summary>A player may keep copies of his own beside the save file.</summary>
    const string Leftovers = m_SaveNAME + "_*_.bytes";

    readonly Lock changing = new();

    public SaveDisk Disk { get; set; } = new();

    public string m_SavePATH { get; } = Path.Combine(dataFolder, "GameSave");

    public string GetSaveFilePath(string suffix = "") => Path.Combine(m_SavePATH, $"{m_SaveNAME}{suffix}.bytes");

    public string GetRandomSaveFilePath() => GetSaveFilePath($"_{Path.GetRandomFileName()}_");

    public SaveLoadErrCode Create()
    {
        try
        {
            Disk.CreateFolder(m_SavePATH);
            return OK;
        }
        catch (Exception e) when (SaveDisk.IsFailure(e))
        {
            return SaveDirCreateError;
        }
    }

    /// <summary>A missing save file is first replaced by the newest whole one that a broken write has left.</summary>
    public (SaveLoadErrCode Code, SaveData? Data) Read()
    {
        lock (changing)
        {
            if (!File.Exists(GetSaveFilePath()) && !TakeBackLeftover()) return (SaveDataNoFile, null);
            if (ReadBody(GetSaveFilePath()) is not { } body) return (SaveDataError, null);
            if (body.Length < SaveFormat.TrailerSize) return (DataReadError, null);
            return SaveFormat.DeserializeProc(body) is { } data ? (OK, data) : (SaveDataError, null);
        }
    }

    /// <summary>Writes the save file, or with a suffix a copy beside it.</summary>
    public SaveLoadErrCode Write(SaveData data, string suffix = "")
    {
        if (SaveFormat.SerializeProc(data) is not { } body) return SaveDataError;
        // No reader would take it.
        if (body.Length > SaveDataConst.SAVE_DATA_MAX) return DataWriteError;

        lock (changing)
        {
            var temporary = GetRandomSaveFilePath();
            try
            {
                FileWriteTask(temporary, body);
                Disk.Replace(temporary, GetSaveFilePath(suffix));
            }
            catch (Exception e) when (SaveDisk.IsFailure(e))
            {
                Tidy(() => Disk.Delete(temporary));
                return SaveDisk.IsFull(e) ? SaveSpaceError : DataWriteError;
            }
            if (suffix.Length == 0) Tidy(Sweep);
            return OK;
        }
    }

    /// <summary>Copies the save file to a free name beside it, which no sweep takes.</summary>
    public SaveLoadErrCode Keep(string suffix)
    {
        lock (changing)
        {
            var number = 1;
            while (File.Exists(CopyName())) number++;
            try
            {
                WriteThrough(CopyName(), [File.ReadAllBytes(GetSaveFilePath())]);
                return OK;
            }
            catch (Exception e) when (SaveDisk.IsFailure(e))
            {
                Tidy(() => Disk.Delete(CopyName()));
                return SaveDisk.IsFull(e) ? SaveSpaceError : DataWriteError;
            }

            string CopyName() => GetSaveFilePath(number == 1 ? suffix : $"{suffix}.{number}");
        }
    }

    public SaveLoadErrCode Delete()
    {
        lock (changing)
        {
            if (!Directory.Exists(m_SavePATH)) return OK;
            // A leftover would come back as the save.
            Sweep();
            var file = new FileInfo(GetSaveFilePath());
            if (file.Exists && file.IsReadOnly) file.IsReadOnly = false;
            Disk.Delete(file.FullName);
            return OK;
        }
    }

    /// <summary>Null when the file claims more than any save holds. What a short file lacks reads as zeros.</summary>
    static byte[]? ReadBody(string path)
    {
        using var file = SaveDisk.Patiently(() => File.OpenRead(path));
        Span<byte> head = stackalloc byte[sizeof(uint)];
        file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false);
        var length = BinaryPrimitives.ReadUInt32LittleEndian(head);
        if (length > SaveDataConst.SAVE_DATA_MAX) return null;
        var body = new byte[length];
        file.ReadAtLeast(body, body.Length, throwOnEndOfStream: false);
        return body;
    }

    static void Tidy(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e) when (SaveDisk.IsFailure(e))
        {
            // The outcome of the write stands; what stays behind goes with the next sweep.
        }
    }

    void FileWriteTask(string path, byte[] body)
    {
        var head = new byte[sizeof(uint)];
        BinaryPrimitives.WriteUInt32LittleEndian(head, (uint)body.Length);
        WriteThrough(path, [head, body]);
    }

    void WriteThrough(string path, ReadOnlySpan<byte[]> parts)
    {
        using var file = Disk.CreateFile(path);
        foreach (var part in parts) file.Write(part);
        Disk.Flush(file);
    }

    bool TakeBackLeftover()
    {
        var newest = Directory.GetFiles(m_SavePATH, Leftovers)
            .OrderByDescending(File.GetLastWriteTimeUtc)
            .FirstOrDefault(path => SaveFormat.VerifyChecksum(ReadBody(path)));
        if (newest is null) return false;
        Disk.Replace(newest, GetSaveFilePath());
        return true;
    }

    void Sweep()
    {
        foreach (var leftover in Directory.GetFiles(m_SavePATH, Leftovers)) Disk.Delete(leftover);
    }
}
