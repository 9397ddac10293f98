namespace Velmor.ContentBuilder.Scores;

/// <summary>A second voice below a tune: notes of the chords, in thirds and sixths where it can be, and in small steps.</summary>
sealed class Second(int lowest)
{
    int? last;
    int lastInterval;

    public int Below(int tune, Chord chord)
    {
        const int Least = 3, Most = 9;
        var key = Enumerable.Range(tune - Most, Most - Least + 1).Where(key => key >= lowest && chord.Has(key))
            .DefaultIfEmpty(tune - Least).MinBy(key => CostOf(key, tune - key));
        (last, lastInterval) = (key, tune - key);
        return key;
    }

    float CostOf(int key, int interval)
    {
        var sound = interval switch
        {
            3 or 4 => 0,
            8 or 9 => 1,
            5 or 6 => 4,
            _ => 5,
        };
        var isHollow = interval == 7 && interval == lastInterval && key != last;
        return sound + 0.6f * Math.Abs(key - (last ?? key)) + (isHollow ? 8 : 0);
    }
}
