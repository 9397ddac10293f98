using System.Globalization;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>The looks of the bad air, for all maps that have any.</summary>
public sealed class MiasmaRangeSaveData : DataAsset
{
    [Setting] public List<MiasmaRangeData> data = [];

    /// <summary>By scene and stage, in the order of the list.</summary>
    public OrderedDictionary<string, MiasmaRangeData> saveData { get; } = [];

    public void Convert()
    {
        saveData.Clear();
        foreach (var record in data) saveData[$"{record.quendSceneName} {record.stageName}"] = record;
    }

    /// <summary>Adds a record for each line of values between commas.</summary>
    internal void Import(string text)
    {
        foreach (var line in text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            var fields = line.Split(',');
            saveData[fields[0]] = new MiasmaRangeData
            {
                filterColor = ColorAt(1), innerColor = ColorAt(5), lineAlpha = At<float>(9), fogColor = ColorAt(10),
                fogOpacity = At<float>(14),
                hasModified = At<bool>(15), stg = At<int>(16), map = At<int>(17), uid = At<int>(18),
                quendSceneName = fields[19], stageName = fields[20],
            };

            T At<T>(int column) where T : IParsable<T> => T.Parse(fields[column], CultureInfo.InvariantCulture);

            Color ColorAt(int column) => new(At<float>(column), At<float>(column + 1), At<float>(column + 2), At<float>(column + 3));
        }
    }
}
