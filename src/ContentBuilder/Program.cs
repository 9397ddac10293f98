using System.Diagnostics;
using System.Reflection;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Looking;
using Velmor.Engine;

// Without arguments, the content folder and the packages are those of the repository around the current folder.
var repository = new DirectoryInfo(Environment.CurrentDirectory);
while (repository is not null && !File.Exists(Path.Combine(repository.FullName, "Velmor.slnx"))) repository = repository.Parent;
var looks = args is ["look", _, ..];
if (!looks && args.Length is not (0 or 2) || args.Length != 2 && repository is null)
{
    Console.Error.WriteLine("Use: ContentBuilder [CONTENT-FOLDER PACKAGE-FOLDER]; without them, start it inside the repository. \"look\" shows models and places: see README.md.");
    return 2;
}
var (sources, output) = !looks && args is [var from, var to] ? (from, to) : (Path.Combine(repository!.FullName, "content"), Path.Combine(repository.FullName, "build", "content"));

// Templates name the components of the game.
Assembly.Load("Velmor.Game");

var watch = Stopwatch.StartNew();
var (made, errors) = new ContentBuild(sources, output, Assembly.GetExecutingAssembly().GetTypes()).Run();
foreach (var error in errors) Console.Error.WriteLine(error);
if (made.Count > 0) Console.WriteLine($"Packed {made.Count} of the content's parts in {watch.Elapsed.TotalSeconds:0.0} s: {string.Join(", ", made.Order().Take(10))}{(made.Count > 10 ? ", ..." : "")}");
if (looks) Look.Draw(args[1..], sources, output, Path.Combine(repository!.FullName, "build", "look.png"));
return errors.Count == 0 ? 0 : 1;
