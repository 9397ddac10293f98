namespace Velmor.Game.Sync;

/// <summary>
/// Something that was asked of another member, or is yet to be. A call is lost if its object, or what it is about, is not there: whoever
/// needs the answer asks again until it comes.
/// </summary>
/// <param name="AskedAt">Real time.</param>
readonly record struct OpenQuestion(double? AskedAt)
{
    const double SecondsForAnAnswer = 2;

    public bool IsDue(double now) => AskedAt is not { } asked || now - asked >= SecondsForAnAnswer;
}
