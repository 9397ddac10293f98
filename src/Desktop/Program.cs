using Velmor.Desktop;
using Velmor.Desktop.Drive;

Options options;
try
{
    options = Options.Read(args);
}
catch (ArgumentException e)
{
    Console.Error.WriteLine(e.Message);
    return 2;
}

if (options.DriveFile is not { } file)
{
    using var client = new Client(options);
    client.Play();
    return 0;
}
if (!File.Exists(file))
{
    Console.Error.WriteLine($"There is no file {file}");
    return 1;
}
var lines = File.ReadAllLines(file);
using var driven = new DrivenClient(options with { Headless = options.Headless || !DrivePlayer.Draws(lines) }, Console.Out);
return driven.Play(file, lines) ? 0 : 1;
