using System.Collections;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Title;

namespace Velmor.Game.Debug;

/// <summary>Lets the member's model of its object show and stand, in a scene where no core tells it to.</summary>
public sealed class ViewerModel : Component
{
    [Setting] int number;

    protected override void OnStarted() => StartRoutine(Show());

    IEnumerator Show()
    {
        Get<Actor>()!.SetupModelInfomation(CharacterFactory.ModelType.MODEL_PC, number, textureId: 0);
        // A model takes clips only once it has started.
        yield return null;
        var model = Get<ObjectAdapter>()!;
        model.SetRendererState(true);
        MenuFigure.LoadClip(model, (int)MenuFigure.Motion.Stand, "stand", number);
        MenuFigure.Start(model, MenuFigure.Motion.Stand);
    }
}
