namespace Velmor.Game.Caravan;

/// <summary>What a row of an episode's list shows.</summary>
/// <param name="id">Its place in the list, which <paramref name="onClickAction"/> is told.</param>
public sealed record DiaryItemData(int id, string name, bool hasEvent, Action<int>? onClickAction);
