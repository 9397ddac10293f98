using System.Collections;
using Velmor.Game.Foundation;
using Velmor.Game.WordFilter;
using static Velmor.Game.Web.VyxResponseError;

namespace Velmor.Game.Save;

// Carrying the save data to another device.
partial class SaveManager
{
    /// <summary>The region that transferred data name for this device; empty while it has none that they can name.</summary>
    static string OwnRegion => ApplicationController.Instance?.GetSelectServer() switch
    {
        RegionType.US => "US",
        RegionType.EU => "EU",
        _ => "",
    };

    /// <summary>Hands over the bytes to upload, the auto-save among them. Without any saved game it never calls back.</summary>
    public IEnumerator GetSaveData(Action<byte[]> callback)
    {
        if (data is not { } saved || !CheckSaveDataEnable(bFile: false)) yield break;
        if (string.IsNullOrEmpty(saved.Region)) saved.Region = OwnRegion;
        var encoding = Current.World.Work.Run(() => SaveFormat.Encode(saved));
        yield return encoding;
        if (encoding.Value is { } bytes) callback(bytes);
    }

    /// <summary>Makes downloaded bytes this device's save data. Always calls back, also telling whether a name was masked.</summary>
    public IEnumerator SaveByte(byte[] bytes, Action<VyxErrorCode, bool> callback)
    {
        yield return null;
        if (data is null) yield return InitSaveManager(false);

        var decoding = Current.World.Work.Run(() => SaveFormat.Decode(bytes));
        yield return decoding;
        // Any short array decodes; without slots it is no save, and must not replace one.
        if (decoding.Value is not { slot: not null } imported)
        {
            callback(VyxErrorCode.FAILED_LOAD_SAVE, false);
            yield break;
        }
        if (!CheckSaveDataRegion(imported))
        {
            callback(VyxErrorCode.REGION_ERROR, false);
            yield break;
        }

        imported.Vyx_FriendCode = null;
        foreach (var slot in FilledSlots(imported)) slot.game?.CrossPlatformPlay = 1;
        var wasMasked = false;
        yield return CheckNgWord(imported, (_, changed) => wasMasked = changed);

        data = imported;
        // The account in the data is the one to keep, not this device's.
        yield return WhileBusy(WriteAsyc(skipPreWrite: true));
        var isWritten = m_iLastErrorCode == SaveLoadErrCode.OK;
        if (isWritten) SavedAccount.Adopt(imported);
        callback(isWritten ? VyxErrorCode.OK : VyxErrorCode.FAILED_WRITE_SAVE, wasMasked);
    }

    /// <summary>Masks improper words in the names of the data, and tells whether there were any.</summary>
    public IEnumerator CheckNgWord(SaveData saved, Action<SaveData, bool> callback)
    {
        var names = new NameMasking(saved, new NGWordChecker(saved.DspLangType).WordFIlter);
        yield return names.MaskAll();
        callback(saved, names.HasMasked);
    }

    /// <summary>False only when the data and this device both name a region, and not the same.</summary>
    public bool CheckSaveDataRegion(SaveData saved)
    {
        if (string.IsNullOrEmpty(saved.Region)) Current.Log.Error("The region of the save data is not set.");
        else if (OwnRegion.Length == 0) Current.Log.Error("The region of the application is not set.");
        else return saved.Region == OwnRegion;
        return true;
    }
}
