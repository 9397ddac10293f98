using System.Security.Cryptography;
using System.Text;
using Velmor.Game.Text;

namespace Velmor.Game.Save;

// What the store answers about its platform, which has no save library and no account hash of its own.
partial class SaveManager
{
    const int TextBufferSize = 4096;

    /// <summary>Null when text and closing zero don't fit.</summary>
    public static byte[]? UTF2SJIS(string text)
    {
        var bytes = new byte[TextBufferSize];
        return ConvertUtils.UnicodeToSJIS(text, bytes) < bytes.Length ? bytes : null;
    }

    public static string SJIS2UTF(byte[] bytes) => ConvertUtils.SJISToUnicode(bytes, isNullEnd: false);

    public static string CalcMd5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    public string GetPlatformID() => SaveDataConst.MC_ANDROID;

    public string GetCountryID() => SaveDataConst.C_US;

    public bool InitSaveLib() => SetErCode(SaveLoadErrCode.OK) == 0;

    public void EndSaveLib() => SetErCode(SaveLoadErrCode.OK);

    public bool Migration() => false;

    public bool SetPSNIDHash() => true;

    public string? GetPSNHash() => null;

    public bool PSNHashMatchCheck(SaveData saved) => string.IsNullOrEmpty(saved.PSNHash);
}
