using Velmor.Desktop;
using Velmor.Desktop.Drive;
using Velmor.Desktop.Start;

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

if (options.DriveFiles.Length == 0) return Launcher.Play(options);
if (Array.Find(options.DriveFiles, file => !File.Exists(file)) is { } missing)
{
    Console.Error.WriteLine($"There is no file {missing}");
    return 1;
}
var files = options.DriveFiles.Select(file => (Name: file, Lines: File.ReadAllLines(file))).ToList();
if (files is [var (name, lines)] && !options.Online)
{
    var needsWindow = options.Live || DrivePlayer.Draws(lines);
    try
    {
        using var driven = new DrivenClient(options with { Headless = options.Headless || !needsWindow }, Console.Out);
        return driven.Play(name, lines) ? 0 : 1;
    }
    catch (StartFailure failure)
    {
        Console.Error.WriteLine(failure.Message);
        return 1;
    }
}
using var company = new Company(options.Samples);
return company.Play(options, files, Console.Out) ? 0 : 1;
