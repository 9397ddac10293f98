/*
 * Plays one movie in a scene of its own and reports the outcome through a callback. StartMovie
 * puts path and callback into the run's Request before it asks for the scene, and OnStarted reads
 * them there. The movie's end or failure leads straight to BackScene, while a skip goes through
 * FadeOut first.
 */
using System.Collections;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>The scene that plays one movie. Whoever asked for it decides where to go afterwards.</summary>
public sealed class MovieSceneController : Component
{
    const string SceneName = "Movie";
    const float defaultMovieVolume = 1;

    [Setting] MoviePlayer moviePlayer = null!;

    /// <summary>Its object has the button that skips.</summary>
    [Setting] RawImage movieImage = null!;

    [Setting] Image fadeImage = null!;
    [Setting] float fadeTime = 1;

    bool isSkipped;

    static Request Asked => Run.Current.Get<Request>();

    /// <param name="endCallback">
    /// Runs once: with false when the player has skipped the movie, with true when it has ended or failed.
    /// </param>
    public static void StartMovie(string moviePath, Action<bool>? endCallback)
    {
        Asked.moviePath = moviePath;
        Asked.endCallback = endCallback;
        SceneLoader.RegisterChangeSceneAsync(SceneName, null, LoadSceneMode.Single);
    }

    public void BackScene(bool endMovie)
    {
        moviePlayer.ClearCallbacks();
        var callback = Asked.endCallback;
        // Emptied before the call, so the callback can't run twice, and a StartMovie made inside
        // it keeps the callback it stores.
        Asked.endCallback = null;
        callback?.Invoke(endMovie);
    }

    protected override void OnStarted()
    {
        FadeManager.FadeInScreen(1);
        movieImage.Get<Button>()!.Clicked.Add(Skip);
        moviePlayer.Play(Asked.moviePath, movieImage, null, () => BackScene(true), _ => BackScene(true));
        moviePlayer.SetVolume(defaultMovieVolume);
    }

    protected override void OnFrame()
    {
        if (PadController.Instance?.IsButtonDown(PadStatusFlag.PAD_BUTTON_B | PadStatusFlag.PAD_ANDROID_BACK) == true) Skip();
    }

    void Skip()
    {
        if (!isSkipped) StartRoutine(FadeOut());
        isSkipped = true;
    }

    IEnumerator FadeOut()
    {
        // A movie that ends during the fade would otherwise report true before the skip reports
        // false.
        moviePlayer.ClearCallbacks();
        fadeImage.Owner.Active = true;
        // Turns the byte option into 0 to 1: 51 gives 0.2, and halfway through the fade the volume
        // is 0.1.
        var music = ApplicationController.Instance!.Get_OptBGM_Vol() / (float)byte.MaxValue;
        for (var time = 0f; time < fadeTime;)
        {
            time += World.Clock.Delta;
            // The cap makes the last step exactly 1, however long its frame was.
            var alpha = MathF.Min(time, fadeTime) / fadeTime;
            fadeImage.Color = new Color(0, 0, 0, alpha);
            moviePlayer.SetVolume(music * (1 - alpha));
            yield return null;
        }
        // Needed when fadeTime is 0, since the loop then never runs.
        fadeImage.Color = Color.Black;
        moviePlayer.Stop();
        yield return null;
        BackScene(false);
    }

    sealed class Request
    {
        internal string moviePath = "Videos/TitleMovie.mp4";
        internal Action<bool>? endCallback;
    }
}
