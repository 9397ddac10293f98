namespace Velmor.Game.Caravan;

/// <summary>What a row of the letters' list shows.</summary>
/// <param name="listID">Its place in the list as it is filtered and sorted.</param>
/// <param name="onClickAction">Told the letter's id.</param>
public sealed record LetterItemData(int listID, LetterUtils.Letter letter, Action<int>? onClickAction);
