/*
 * Fetches the param, system, mail and battle tables and hands them to the core in a single call.
 * LoadPersistentAsset is a routine: it sets the core's languages, starts four reads on the owner,
 * waits frame by frame until all are done, and then LoadSystemCFD delivers the result. A flag
 * marks the delivery as done and turns later runs into no-ops until OrvelEngine.DeleteSystemData
 * clears it.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;

namespace Velmor.Game.CoreBridge;

/// <summary>Brings the four system tables into the core, once for each language.</summary>
sealed class SystemTables(Component owner)
{
    const string SystemBundle = "orvel/system";
    const string SystemAsset = "system";

    /// <summary>
    /// Set only after the core has received all four tables, so a failed load leaves it false and
    /// the next run reads everything again.
    /// </summary>
    public bool isSystemCfdLoaded { get; set; }

    /// <summary>Loads the tables in their packed form.</summary>
    public static IEnumerator LoadPersistentAssetFromAssetBundle(Action<OrvelSystemAsset?> onDone)
    {
        var load = AssetBundleManager.LoadAssetAsync(SystemBundle, SystemAsset, typeof(OrvelSystemAsset));
        yield return load;
        onDone(load.GetAsset<OrvelSystemAsset>());
    }

    public IEnumerator LoadPersistentAsset()
    {
        if (isSystemCfdLoaded) yield break;
        var app = ApplicationController.Instance;
        var text = app?.GetTextLanguage() ?? LanguageType.DEFAULT_TYPE;
        // Voice is either JP or US, whatever the text language; without a controller it is US.
        var voice = app is { IsJpVoice: true } ? LanguageType.JP : LanguageType.US;
        QuendPluginIF.Orvel_SetLanguage((int)text, (int)voice);
        yield return LoadPersistentAssetFromRawFile(LoadSystemCFD);
    }

    // The reads are not jobs of the routine table: were one of them stopped, the script change would wait for ever.
    IEnumerator LoadPersistentAssetFromRawFile(Action<OrvelSystemAsset> onDone)
    {
        var tables = new OrvelSystemAsset();
        // All four start before the first wait and so overlap. Each fills its own property, so the
        // order in which they finish doesn't matter.
        Routine[] reads =
        [
            owner.StartRoutine(CoreFiles.LoadCfdFile("param", bytes => tables.ParamData = bytes)),
            owner.StartRoutine(CoreFiles.LoadCfdFile("c_system", bytes => tables.SystemData = bytes)),
            owner.StartRoutine(CoreFiles.LoadCfdFile("mail_tbl", bytes => tables.MailData = bytes)),
            owner.StartRoutine(CoreFiles.LoadCfdFile("newbattle", bytes => tables.BattleData = bytes)),
        ];
        while (!Array.TrueForAll(reads, static read => read.IsDone)) yield return null;
        onDone(tables);
    }

    void LoadSystemCFD(OrvelSystemAsset tables)
    {
        // Checked again because the reads span frames, in which another run may have delivered
        // already.
        if (isSystemCfdLoaded) return;
        var (param, system, mail, battle) = tables.GetBytes();
        // One missing table holds back all four.
        if (param is null || system is null || mail is null || battle is null)
        {
            Current.Log.Error($"System Data null! param {param}, sys {system}, mail {mail}, battle {battle}");
            return;
        }
        QuendPluginIF.Orvel_LoadCfd(param, system, mail, battle);
        isSystemCfdLoaded = true;
    }
}
