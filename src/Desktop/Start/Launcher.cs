using Velmor.Engine;

namespace Velmor.Desktop.Start;

/// <summary>Runs the game for a player. What stops it is told in one sentence; the details go into the log file.</summary>
static class Launcher
{
    /// <summary>Answers the program's exit code.</summary>
    public static int Play(Options options)
    {
        Terminal.OutliveIt();
        LogFile? log = null;
        try
        {
            log = new LogFile(options.DataFolder);
            using var folder = new DataFolderLock(options.DataFolder);
            // Reading all packages takes a while, in which the game can begin.
            var check = Task.Run(() => ContentCheck.Run(options.ContentFolder));
            using var client = Start(options, log, check);
            check.GetAwaiter().GetResult();
            client.Play();
            return 0;
        }
        catch (Exception e)
        {
            log?.Write(e.ToString());
            var advice = e is StartFailure ? e.Message : $"The game has met a fault and must close; {log?.Location} tells more.";
            Console.Error.WriteLine(advice);
            // The library that is missing may be the one that shows the box.
            if (!options.Headless && e.InnerException is not DllNotFoundException) SdlWindow.ShowError(GameWindow.Title, advice);
            return 1;
        }
    }

    static Client Start(Options options, LogFile log, Task contentCheck)
    {
        try
        {
            return new Client(options, log);
        }
        catch (WindowException e)
        {
            throw new StartFailure(e.HasDisplay
                ? "The game needs OpenGL 3.3, which this machine doesn't offer: please install or update its graphics driver."
                : "There is no display to open a window on: please start the game from a graphical desktop.", e);
        }
        catch (DllNotFoundException e)
        {
            throw StartFailure.OfContent(AppContext.BaseDirectory, e);
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            throw StartFailure.OfContent(options.ContentFolder, e);
        }
        catch
        {
            // Damaged content can show itself in any way.
            contentCheck.GetAwaiter().GetResult();
            throw;
        }
    }
}
