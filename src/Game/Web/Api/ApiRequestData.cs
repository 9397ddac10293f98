using Velmor.Engine;
using Velmor.Game.Save;

namespace Velmor.Game.Web;

/// <summary>The body of a request.</summary>
public interface IApiRequestData
{
    /// <summary>Back to the values of a new body.</summary>
    void Clean();

    IApiRequestData Clone();

    string ToJson();
}

/// <summary>A body whose public fields are the keys on the wire, in their order.</summary>
public abstract class ApiRequestData : IApiRequestData
{
    internal static int SelectedRegion => (int)(ApplicationController.Instance?.GetSelectServer() ?? RegionType.Default);

    public void Clean()
    {
        var fresh = Activator.CreateInstance(GetType());
        foreach (var field in GetType().GetFields()) field.SetValue(this, field.GetValue(fresh));
    }

    public IApiRequestData Clone() => (IApiRequestData)MemberwiseClone();

    public string ToJson() => JsonRecords.Write<object>(this);
}

public sealed class ApiSimpleRequest : ApiRequestData;
