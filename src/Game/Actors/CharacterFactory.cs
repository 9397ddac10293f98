namespace Velmor.Game.Actors;

/// <summary>Builds the models of the core's objects.</summary>
// WAITS: CharacterFactory
public sealed class CharacterFactory
{
    public enum ModelType
    {
        MODEL_NONE = -1,
        MODEL_PC,
        MODEL_MON,
        MODEL_NPC,
        MODEL_FA,
        MODEL_WEAPON,
        MODEL_LOCATION,
    }

    public static CharacterFactory? Instance => null;

    public bool IsLoading => false;

    public bool IsCreateCharacterCompleted(long id) => true;

    public bool IsAllCreateCharacterCompleted() => true;

    public void CancelCreate(long id) { }

    public void CancelAllProcess() { }

    public void RequestLoad(int type, int model) { }
}
