using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Title;

/// <summary>Loads a movie, shows it on an image, and tells when it begins, ends or fails.</summary>
public sealed class MoviePlayer : Component
{
    readonly RenderTexture picture = new(1280, 720) { Name = "Movie" };

    VideoPlayer? moviePlayer;
    RawImage? videoImage;
    Routine? waitStopVideoCo;
    Action? startedCallback;
    Action? endCallback;
    Action<string>? errorCallback;

    /// <summary>Folder and name of the movie, without an ending. The folder is its bundle.</summary>
    public string MoviePath { get; private set; } = "";

    public void Play(string streamingAssetPath, RawImage img, Action? started, Action? ended, Action<string>? failed)
    {
        startedCallback = started;
        endCallback = ended;
        errorCallback = failed;
        videoImage = img;
        MoviePath = Path.ChangeExtension(streamingAssetPath, null);
        StartRoutine(LoadAndPlay());
    }

    /// <summary>Also gives up a movie that is still loading.</summary>
    public void Stop()
    {
        StopRoutines();
        waitStopVideoCo = null;
        moviePlayer?.Stop();
    }

    public bool IsPlaying() => moviePlayer is { IsPlaying: true };

    public void SetVolume(float volume) => moviePlayer?.Volume = volume;

    public void ClearCallbacks()
    {
        startedCallback = null;
        endCallback = null;
        errorCallback = null;
    }

    protected override void OnCreated()
    {
        moviePlayer = Owner.Add<VideoPlayer>();
        moviePlayer.Target = picture;
        moviePlayer.Started += StartedVideo;
        moviePlayer.Failed += ErrorStartedVideo;
    }

    protected override void OnDestroyed()
    {
        videoImage.OrNull()?.Texture = null;
        picture.Destroy();
    }

    IEnumerator LoadAndPlay()
    {
        var slash = MoviePath.LastIndexOf('/');
        var load = AssetBundleManager.LoadAssetAsync(
            MoviePath[..Math.Max(slash, 0)].ToLowerInvariant(), MoviePath[(slash + 1)..], typeof(VideoClip));
        yield return load;
        moviePlayer!.Clip = load.GetAsset<VideoClip>();
        moviePlayer.Play();
    }

    void StartedVideo()
    {
        // Until its first picture the image keeps what it shows, not an undrawn texture.
        videoImage!.Texture = picture;
        videoImage.Color = Color.White;
        World.Routines.Stop(waitStopVideoCo);
        waitStopVideoCo = StartRoutine(WaitStopVideo());
        startedCallback?.Invoke();
    }

    IEnumerator WaitStopVideo()
    {
        while (IsPlaying()) yield return null;
        waitStopVideoCo = null;
        endCallback?.Invoke();
    }

    void ErrorStartedVideo(string message)
    {
        World.Log.Error($"The movie {MoviePath} can't be played: {message}");
        errorCallback?.Invoke(message);
    }
}
