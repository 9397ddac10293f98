namespace Velmor.Engine;

/// <summary>How the machine answers a request for a permission.</summary>
public enum PermissionAnswer
{
    Denied = 0,
    Granted = 1,
    /// <summary>Refused for now; the player may be asked again.</summary>
    ShouldAsk = 2,
}

/// <summary>The right to write saved games. A desktop grants it, unless the preference "device.storage" names another answer.</summary>
public sealed class StoragePermission(World world, Preferences preferences)
{
    /// <summary>The name of the preference.</summary>
    public const string Preference = "device.storage";

    /// <summary>Whether the game may write.</summary>
    public bool IsHeld => Answer == PermissionAnswer.Granted;

    PermissionAnswer Answer =>
        Enum.TryParse<PermissionAnswer>(preferences.Get(Preference), ignoreCase: true, out var answer) ? answer : PermissionAnswer.Granted;

    /// <summary>Asks for the permission. The answer comes in a later frame.</summary>
    public void Request(Action<PermissionAnswer> answered) => world.Work.Post(() => answered(Answer));

    /// <summary>A desktop has no screen for this: the log tells where the refusal stands.</summary>
    public void OpenSettings() => world.Log.Error($"The preference \"{Preference}\" forbids saving: remove it and start the game again");
}
