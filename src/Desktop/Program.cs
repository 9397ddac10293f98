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

using var client = new Client(options);
if (options.DriveFile is not { } file)
{
    client.Play();
    return 0;
}
if (!File.Exists(file))
{
    Console.Error.WriteLine($"There is no file {file}");
    return 1;
}
return new DrivePlayer(client, Console.Out).Play(file, File.ReadLines(file)) ? 0 : 1;
