namespace Velmor.Net.Client.Search;

/// <summary>What a search demands of the models it finds.</summary>
public interface ICondition;
