namespace KestovarWords.ContentSmith;

static class Neighbours
{
    /// What players meet shortly before and after a place in the year, as far as it is finished.
    public static IEnumerable<T> Around<TPlace, T>(this SortedList<TPlace, T> finished, TPlace place, int reach) where TPlace : IComparable<TPlace> =>
        finished.Where(entry => entry.Key.CompareTo(place) < 0).TakeLast(reach)
            .Concat(finished.Where(entry => entry.Key.CompareTo(place) > 0).Take(reach))
            .Select(entry => entry.Value);
}
