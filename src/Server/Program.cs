using System.Net.Sockets;
using System.Security.Cryptography;
using Velmor.Server.Hosting;

try
{
    if (args is [BesideGames.Option, var folder]) BesideGames.Run(new ServiceFolder(folder));
    else if (args.Contains("--help") || args.Contains("-h")) Console.WriteLine(ByItself.Help);
    else ByItself.Run(args);
    return 0;
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException or SocketException or CryptographicException
    or ArgumentException or FormatException or InvalidDataException or InvalidOperationException)
{
    Console.Error.WriteLine($"The services can't start: {e.Message}");
    return 1;
}
