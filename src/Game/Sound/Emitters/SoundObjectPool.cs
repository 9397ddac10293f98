/*
 * Makes a pooled emitter by copying the template's owner under the given parent object.
 */
using Velmor.Engine;

namespace Velmor.Game.Sound;

sealed class SoundObjectPool(SceneObject parenTransform, SoundObject tempra) : ComponentPool<SoundObject>
{
    protected override SoundObject CreateInstance() => parenTransform.World.Copy(tempra.Owner, parenTransform).Get<SoundObject>()!;
}
