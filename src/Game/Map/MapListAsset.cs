using System.Collections;
using System.Text.Json;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>All stages with their maps and music, read once at the start.</summary>
public sealed class MapListAsset
{
    /// <summary>True once there is at least one row.</summary>
    public bool IsCompleted => Data is { Length: > 0 };

    /// <summary>One row a stage; null until they are read.</summary>
    public MapData[]? Data => MapLists?.data;

    public MapDataRoot? MapLists { get; private set; }

    /// <summary>Begins to read; <paramref name="onDone"/> is called only when there are rows.</summary>
    public void Load(string maplistJsonFile, Action? onDone = null)
    {
        MapLists = null;
        Current.World.Routines.Start(Run());

        IEnumerator Run()
        {
            var file = VelmorFile.ReadFileAsync(AssetsPath.GetOrvelPath(maplistJsonFile));
            yield return file;
            if (file.Error is { } error) Current.Log.Warning(error.Message);
            else MapLists = Parse(file.Text, maplistJsonFile);
            if (IsCompleted) onDone?.Invoke();
        }
    }

    static MapDataRoot? Parse(string text, string file)
    {
        try
        {
            return JsonRecords.Read<MapDataRoot>(text);
        }
        catch (JsonException e)
        {
            Current.Log.Error($"{file}: {e.Message}");
            return null;
        }
    }

    /// <summary>The whole file.</summary>
    public sealed class MapDataRoot
    {
        public MapData[]? data;
    }

    /// <summary>A stage.</summary>
    public sealed class MapData
    {
        public int mapCount;
        public int bossMapId;
        public string? title;
        public string? en;
        public string? stage;
        public bool isBattle;

        /// <summary>The stage has a second set of maps, with their own music.</summary>
        public bool hasModified;

        public bool isNew;

        /// <summary>Numbers of maps that are left out.</summary>
        public int[]? ignore;

        /// <summary>The music of each map.</summary>
        public int[]? bgmIds;

        public int[]? modBgmIds;
    }
}
