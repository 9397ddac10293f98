using System.Diagnostics;
using System.Globalization;
using System.Net.NetworkInformation;

namespace Velmor.Engine;

/// <summary>How the machine reaches others.</summary>
public enum Reachability
{
    None = 0,
    MobileNetwork = 1,
    LocalNetwork = 2,
}

/// <summary>What the game asks of the machine beyond its window. Preferences can stand in for what the machine says.</summary>
public sealed class Device(Preferences preferences, Log log)
{
    /// <summary>The two-letter code of the player's language.</summary>
    public string Language => preferences.Get("device.language", CultureInfo.CurrentUICulture.TwoLetterISOLanguageName);

    /// <summary>How the machine reaches others, or with false itself, for which its own loopback is enough.</summary>
    public Reachability GetReachability(bool ofOthers) =>
        preferences.Get("device.offline", 0) == 0 && NetworkInterface.GetAllNetworkInterfaces().Any(n => IsOpen(n, ofOthers))
            ? Reachability.LocalNetwork
            : Reachability.None;

    /// <summary>Shows a page in the system's browser. Only whole http and https addresses are opened.</summary>
    public bool OpenPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttps && uri.Scheme != Uri.UriSchemeHttp)
        {
            log.Warning($"'{address}' is not a page's address");
            return false;
        }
        try
        {
            using var browser = Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (System.ComponentModel.Win32Exception e)
        {
            log.Warning($"No browser opened {uri.AbsoluteUri}: {e.Message}");
            return false;
        }
    }

    static bool IsOpen(NetworkInterface network, bool toOthers) =>
        network.OperationalStatus is OperationalStatus.Up or OperationalStatus.Unknown
        && !(toOthers && network.NetworkInterfaceType == NetworkInterfaceType.Loopback);
}
