using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;

namespace Velmor.Game.CoreBridge;

/// <summary>Reads the core's tables and scripts. Each read answers exactly once, with null for a file that can't be had.</summary>
static class CoreFiles
{
    const string Folder = "orvel";

    /// <summary>The folder of the tables in the language of the texts.</summary>
    public static string GetTargetLanguageCfdDirectory() =>
        $"{Folder}/{(ApplicationController.Instance?.GetTextLanguage() ?? LanguageType.US).AsString()}";

    /// <summary>The folder of the scripts, which are the same in all languages.</summary>
    public static string GetTargetLanguageCftDirectory() => $"{Folder}/us";

    /// <param name="cfdFileName">Without folder and extension.</param>
    public static IEnumerator LoadCfdFile(string cfdFileName, Action<byte[]?> onDone)
    {
        Current.Log.Info($"Call LoadCFDFile : {cfdFileName}");
        var folder = GetTargetLanguageCfdDirectory();
        if (AssetsPath.IsOrvelLoadFromAssetBundle)
        {
            var load = AssetBundleManager.LoadAssetAsync(folder, cfdFileName, typeof(DataFile));
            yield return load;
            onDone(load.GetAsset<DataFile>()?.Bytes.ToArray());
            yield break;
        }

        Current.Log.Info($"LoadCFDFile : {cfdFileName}");
        var path = AssetsPath.GetOrvelPath($"{folder}/{cfdFileName}.cfd");
        if (!VelmorFile.Exists(path))
        {
            onDone(null);
            yield return null;
            yield break;
        }
        var read = VelmorFile.ReadFileAsync(path);
        yield return read;
        if (read.Error is { } error) Current.Log.Error(error.Message);
        else Current.Log.Info($"Loaded CFD : {cfdFileName}");
        onDone(read.Bytes);
    }

    /// <param name="cftFileName">With its extension.</param>
    public static IEnumerator LoadScript(string cftFileName, Action<byte[]?> onDone)
    {
        if (AssetsPath.IsOrvelLoadFromAssetBundle)
        {
            Current.Log.Error("未実装");
            onDone(null);
            yield break;
        }
        yield return VelmorFile.ReadFileCo(AssetsPath.GetOrvelPath($"{GetTargetLanguageCftDirectory()}/{cftFileName}"), onDone);
    }
}
