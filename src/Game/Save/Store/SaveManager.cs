using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Save;

/// <summary>
/// One use of the save file: wait for <see cref="SaveManagerAliveCheckAndWait"/>, construct, run <see cref="InitSaveManager"/>,
/// work on the held data, <see cref="Finish"/>. Operations never throw; they leave their outcome in <see cref="GetLastErrorCode"/>.
/// </summary>
public sealed partial class SaveManager
{
    readonly SaveLoadMode m_iMode;
    SaveLoadErrCode m_iLastErrorCode;
    bool m_bWait;

    public SaveManager(SaveLoadMode mode)
    {
        m_iMode = mode;
        Shared.Unfinished.Add(this);
    }

    /// <summary>The held save data; null until they are read or created.</summary>
    public SaveData? data { get; internal set; }

    static Users Shared => Run.Current.Get<Users>();

    /// <summary>True until every store is finished and the file work that any of them began has ended.</summary>
    public static bool IsSaveManagerAlive() => Shared.Unfinished.Count > 0 || Shared.FileJobs > 0;

    public static bool IsInstanceAlive() => IsSaveManagerAlive();

    /// <summary>True while any store reads, writes or deletes the file.</summary>
    public static bool IsFileInUse() => Shared.Unfinished.Any(static store => store.m_bWait);

    public static IEnumerator SaveManagerAliveCheckAndWait()
    {
        while (IsSaveManagerAlive()) yield return null;
    }

    /// <summary>The manual slot that was last loaded or saved in this run; -1 for none.</summary>
    public static int GetLastSlot() => Shared.m_iLastSlot;

    /// <summary>Lets the next user at the file, once a write under way has ended. Resets the result code, so read that first.</summary>
    public void Finish()
    {
        SetErCode(SaveLoadErrCode.OK);
        Shared.Unfinished.Remove(this);
        Current.Log.Info("SaveManager Finish() Called.");
    }

    /// <summary>A value of <see cref="SaveLoadErrCode"/>.</summary>
    public int GetLastErrorCode() => (int)m_iLastErrorCode;

    public int SetErCode(SaveLoadErrCode code)
    {
        m_iLastErrorCode = code;
        return (int)code;
    }

    /// <summary>True while the file is being read, written or deleted.</summary>
    public bool CheckWait() => m_bWait;

    /// <summary>Whether data are held at all, or without <paramref name="bFile"/> whether any slot of them is filled.</summary>
    public bool CheckSaveDataEnable(bool bFile) => data != null && (bFile || FilledSlots(data).Any());

    /// <summary>Whether any manual slot is filled.</summary>
    public bool IsSaveData() => Enumerable.Range(0, SaveDataConst.SAVE_SLOT_NUM).Any(IsSaveDataSlot);

    public string GetPlayerName() => data?.user_name ?? "";

    public void SetPlayerName(string name) => data?.user_name = name;

    public LanguageType GetDspLanguageType() => data?.DspLangType ?? LanguageType.NONE;

    public RegionType GetServerSelect() => data?.SelectServer ?? RegionType.Dummy;

    static IEnumerable<SaveSlot> FilledSlots(SaveData saved) => saved.slot?.OfType<SaveSlot>() ?? [];

    /// <summary>The work goes on to its end even when the routine that waits for it is stopped.</summary>
    static WorkResult<T> StartFileJob<T>(Func<SaveFolder, T> work)
    {
        var users = Shared;
        var world = Current.World;
        var folder = world.Get<SaveFolder>();
        users.FileJobs++;
        return world.Work.Run(() => work(folder), job =>
        {
            users.FileJobs--;
            if (job.Error is { } error) world.Log.Error($"The save file in {folder.m_SavePATH} is out of reach: {error.Message}");
        });
    }

    IEnumerator WhileBusy(IEnumerator steps)
    {
        m_bWait = true;
        try
        {
            yield return steps;
        }
        finally
        {
            m_bWait = false;
        }
    }

    sealed class Users
    {
        internal readonly HashSet<SaveManager> Unfinished = [];
        internal int FileJobs;
        internal int m_iLastSlot = -1;
    }
}
