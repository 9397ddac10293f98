using System.Buffers.Binary;
using System.Collections;
using System.Text;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;

namespace Velmor.Game.Text;

/// <summary>Holds the text tables of the text language and answers every visible text by table and id.</summary>
public static class GameTextManager
{
    public const string kGameTextAssetDictionaryKey = "__GameTextAsset__";
    public const string ASSET_BUDLE_NAME = "ui/common";

    /// <summary>A record begins with its id and its length in characters, 16 bits each.</summary>
    const int RecordHeadSize = 4;

    static Dictionary<TextId, string> Texts => Run.Current.Get<Tables>().Texts;

    /// <summary>Loads all tables, unless they are there in the text language already.</summary>
    /// <param name="loaded">Hears whether they were loaded.</param>
    public static IEnumerator LoadAllText(Action<bool>? loaded = null)
    {
        var application = ApplicationController.Instance!;
        var language = application.GetTextLanguage();
        if (language == application.CurrentGameTextLanguage)
        {
            loaded?.Invoke(false);
            yield break;
        }

        RemoveAll();
        var bundle = $"{ASSET_BUDLE_NAME}_data.{language.AsString()}";
        var loads = Enum.GetValues<GameTextType>().Where(type => type != GameTextType.None).ToDictionary(
            type => type,
            type => AssetBundleManager.LoadAssetAsync(bundle, GetAssetName(type), typeof(DataFile), kGameTextAssetDictionaryKey));
        Run.Current.Get<Tables>().HaveBundle = true;
        foreach (var (type, load) in loads)
        {
            while (!load.IsDone) yield return null;
            SetText(type, load.GetAsset<DataFile>());
        }
        application.CurrentGameTextLanguage = language;
        OrvelEngine.Instance?.DeleteSystemData();
        AllUpdateText();
        loaded?.Invoke(true);
    }

    /// <summary>The text with the core's names and the values put in; empty when there is no such text.</summary>
    public static string GetText(TextId id, params ReadOnlySpan<object?> args) => TextComposer.Plain(Find(id), args);

    /// <inheritdoc cref="GetText(TextId, ReadOnlySpan{object})"/>
    public static string GetText(GameTextType type, int id, params ReadOnlySpan<object?> args) => GetText(new TextId(type, id), args);

    /// <summary>
    /// The text for a label that reads tags: "[A]" has become a picture, while names and values show as they are written,
    /// unless they are <see cref="Markup"/>.
    /// </summary>
    public static string GetMarkup(TextId id, params ReadOnlySpan<object?> args) => TextComposer.WithTags(Find(id), args);

    public static bool HasText(TextId id) => Texts.ContainsKey(id);

    public static string GetAssetName(GameTextType type) => $"{type.AsString()}Text";

    /// <summary>Takes the records of a table, up to the first that doesn't lie within the asset.</summary>
    public static void SetText(GameTextType type, DataFile? asset)
    {
        if (asset is null) return;
        ReadOnlySpan<byte> rest = asset.Bytes;
        while (rest.Length >= RecordHeadSize)
        {
            int id = BinaryPrimitives.ReadInt16LittleEndian(rest);
            var size = BinaryPrimitives.ReadInt16LittleEndian(rest[sizeof(short)..]) * sizeof(char);
            rest = rest[RecordHeadSize..];
            if (size < 0 || size > rest.Length) return;
            Texts[new TextId(type, id)] = Encoding.Unicode.GetString(rest[..size]).TrimEnd('\0');
            rest = rest[size..];
        }
    }

    public static void RemoveAll()
    {
        Texts.Clear();
        // Otherwise a load that is stopped halfway would pass for the whole of the language before.
        ApplicationController.Instance?.CurrentGameTextLanguage = LanguageType.NONE;
        var tables = Run.Current.Get<Tables>();
        if (tables.HaveBundle) AssetBundleManager.UnloadAssets(kGameTextAssetDictionaryKey, isImmediate: true);
        tables.HaveBundle = false;
    }

    /// <summary>Lets every label that remembers its text show it anew, hidden ones too.</summary>
    public static void AllUpdateText()
    {
        var changers = new List<GameTextChanger>();
        Current.World.FindAll(changers, includeInactive: true);
        foreach (var changer in changers) changer.UpdateText();
    }

    // A negative id asks for no text, and while the tables are on their way none is missing.
    static string Find(TextId id)
    {
        if (Texts.TryGetValue(id, out var text)) return text;
        if (id.Id >= 0 && ApplicationController.Instance is { CurrentGameTextLanguage: not LanguageType.NONE })
            TextLibrary.Of(Current.World).ReportMissing($"id {id.Id} of the table {id.Type}");
        return "";
    }

    sealed class Tables
    {
        internal Dictionary<TextId, string> Texts { get; } = [];

        internal bool HaveBundle { get; set; }
    }
}
