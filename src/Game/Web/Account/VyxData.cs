using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>What the sign-in has learned, and what the steps of a transfer hand to one another. None of it is ever logged.</summary>
public sealed class VyxData : Singleton<VyxData>
{
    /// <summary>Only "pro" selects the production keys.</summary>
    public string? Env { get; set; }

    public string? Token { get; set; }

    public byte[]? Nonce { get; set; }

    /// <summary>In half-width characters, as the service gets it.</summary>
    public string Password { get; set; } = "";

    /// <summary>The transfer code of a download.</summary>
    public string ContentCode { get; set; } = "";

    public byte[]? SaveDataByte { get; set; }

    /// <summary>Whether names in the downloaded save were masked.</summary>
    public bool IsNGWord { get; set; }

    public VyxUploadResponse? UploadResponse { get; set; }

    public VyxDownloadResponse? DownloadResponse { get; set; }

    public VyxResponseError? ErrorResponse { get; set; }

    public void ForgetCodeAndPassword() => ContentCode = Password = "";
}
