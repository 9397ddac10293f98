using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Looking;

// Numbers are read and written the same wherever packages are made. Unicode's tables must stay: letters are derived by them.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

// Without folders, the sources and the packages are those of the repository around the current folder.
var repository = Environment.CurrentDirectory;
while (repository is not null && !File.Exists(Path.Combine(repository, "Velmor.slnx"))) repository = Path.GetDirectoryName(repository);

var looks = args is ["look", _, ..];
if (args.Contains("--help") || !looks && args.Length is not (0 or 2) || (looks || args.Length == 0) && repository is null)
{
    Console.Error.WriteLine("Use: ContentBuilder [CONTENT-FOLDER PACKAGE-FOLDER]; without them, start it inside the repository.");
    Console.Error.WriteLine("ContentBuilder look ... shows templates, models and places: see README.md.");
    return 2;
}
var sources = looks || args.Length == 0 ? Path.Combine(repository!, "content") : args[0];
var output = looks || args.Length == 0 ? Path.Combine(repository!, "build", "content") : args[1];

// Templates name the components of the game.
Assembly.Load("Velmor.Game");

var watch = Stopwatch.StartNew();
var (made, errors) = new ContentBuild(sources, output, Assembly.GetExecutingAssembly().GetTypes()).Run();
foreach (var error in errors) Console.Error.WriteLine(error);
if (made.Count > 0)
{
    var names = string.Join(", ", made.Order().Take(10)) + (made.Count > 10 ? ", ..." : "");
    Console.WriteLine($"Packed {made.Count} of the content's parts in {watch.Elapsed.TotalSeconds:0.0} s: {names}");
}
if (errors.Count > 0) return 1;
if (!looks) return 0;
try
{
    return Look.Draw(args[1..], sources, output, Path.Combine(repository!, "build", "look.png")) ? 0 : 1;
}
catch (ArgumentException e)
{
    Console.Error.WriteLine(e.Message);
    return 2;
}
