/*
 * Fills the gaps between the levels that already stand. Forge first reserves the answers of the
 * handpicked drawings and anagrams, then takes the missing plans in order: Marbix levels go to
 * MarbixCross, drawn places use their drawing, and the rest go to Lay. Lay scores clues, ShapesFor
 * picks the shapes and Best tries fillings of them. Answers, levels and found shapes stay in
 * shared fields that narrow later choices, so the order of the plans matters.
 */
namespace KestovarWords.ContentSmith;

/// Lays out the levels that are still missing: tries many shapes and fillings for each and keeps the one to play.
public sealed class SeasonSmith
{
    const int ShapesPerLevel = 48, FillingsPerShape = 60;

    readonly ulong _seed;
    readonly IReadOnlyList<Clue> _clues;
    /// <summary>
    /// This is the caller's own list, not a copy, so the caller sees it grow as Forge adds levels.
    /// </summary>
    readonly SortedList<(int, int), Level> _levels;
    readonly HashSet<string> _usedAnswers;
    readonly SortedList<(int, int), Silhouette> _usedShapes = [];
    readonly Dictionary<int, IReadOnlyList<Silhouette>> _shapes = [];

    /// Taken are the answers that the days ask for already.
    public SeasonSmith(IReadOnlyList<Clue> clues, SortedList<(int Season, int Number), Level> standing, IEnumerable<string> taken, ulong seed)
    {
        (_clues, _levels, _seed) = (clues, standing, seed);
        _usedAnswers = [.. taken, .. standing.Values.SelectMany(level => level.Words).Select(word => word.Clue.Answer)];
        foreach (var (place, level) in standing)
            _usedShapes.Add(place, new Silhouette([.. level.Words.Select(word => word.Slot)]));
    }

    public IReadOnlyList<Level> Forge()
    {
        var byHand = Handpicked.Drawings.ToDictionary(drawing => drawing.Key, drawing => Drawn(drawing.Value));
        foreach (var words in byHand.Values)
            _usedAnswers.UnionWith(words.Select(word => word.Clue.Answer));
        // Reserved before the loop, or a searched level could spend a word that a later anagram
        // needs.
        foreach (var (one, other) in Handpicked.Anagrams)
            _usedAnswers.UnionWith([one, other]);

        foreach (var plan in LevelPlan.All().Where(plan => !_levels.ContainsKey(plan.Place)))
        {
            var level = plan.Kind == LevelKind.Marbix ? MarbixCross.Lay(plan, ClueFor)
                : byHand.TryGetValue(plan.Place, out var words) ? new Level(plan, PlayOrder.Of(words, plan.Kind))
                : Lay(plan);
            _levels.Add(plan.Place, level);
            _usedAnswers.UnionWith(level.Words.Select(word => word.Clue.Answer));
        }
        return [.. _levels.Values];
    }

    IReadOnlyList<PlacedClue> Drawn(string drawing) =>
        [.. Drawing.Words(drawing).Select(word => new PlacedClue(ClueFor(word.Answer), word.Slot))];

    /// <summary>
    /// True sorts above false, so clues of the handpicked category come first and the easiest of
    /// them wins; without one, the easiest clue of any category does. Used answers are not left out
    /// here, as Forge reserves the handpicked ones before they are laid.
    /// </summary>
    Clue ClueFor(string answer) =>
        _clues.Where(clue => clue.Answer == answer)
            .OrderByDescending(clue => clue.Category == Handpicked.Categories.GetValueOrDefault(answer))
            .ThenBy(clue => clue.Difficulty)
            .FirstOrDefault() ?? throw new InvalidOperationException($"No clue asks for {answer}.");

    Level Lay(LevelPlan plan)
    {
        var season = _levels.Values.Where(level => level.Plan.Season == plan.Season);
        var seen = CategoriesOf(season);
        var justSeen = CategoriesOf(_levels.Around(plan.Place, 2));
        var lately = _levels.Around(plan.Place, 2 * LevelPlan.MostLevels).SelectMany(level => level.Words).Select(word => word.Clue.Answer).ToArray();
        // An equal answer is barred from the whole game, kin only from the levels around. Season 1
        // takes nothing but first words of difficulty 1, and difficulty 3 enters with season 3,
        // where HardClues rises above 0.
        var shelf = new WordShelf(_clues.Where(clue =>
            !_usedAnswers.Contains(clue.Answer)
            && !Array.Exists(lately, clue.IsKinOf)
            && (clue.Difficulty < 3 || plan.HardClues > 0)
            && (plan.Season > 1 || Handpicked.FirstWords.Contains(clue.Answer) && clue.Difficulty == 1)));
        // Difficulty counts as 2 at most: for a plan of 1.5, clues of 2 and 3 both cost 0.4. How
        // many hard ones a level gets is weighed below.
        var filler = new Filler(shelf, clue =>
            -0.8 * Math.Abs(Math.Min(clue.Difficulty, 2) - plan.Difficulty)
            - (seen.Contains(clue.Category) ? 0.6 : 0)
            - (justSeen.Contains(clue.Category) ? 1 : 0));

        // Lower is better, as Best subtracts this from the beauty. With two hard clues planned and
        // none placed, 1.0 is added; four clues that ask for persons add 0.5.
        return Best(plan, ShapesFor(plan), filler, words =>
            2.0 * Math.Abs(words.Average(word => word.Clue.Difficulty) - plan.Difficulty)
            + 0.15 * words.Count(word => seen.Contains(word.Clue.Category))
            + 0.30 * words.Count(word => justSeen.Contains(word.Clue.Category))
            + 0.25 * Math.Max(0, words.Count(word => word.Clue.AsksForPerson) - 2)
            + 0.5 * Math.Abs(words.Count(word => word.Clue.Difficulty == 3) - plan.HardClues)
            + (plan.Kind == LevelKind.Final && Manners.Slips([.. PlayOrder.Of(words, plan.Kind).Select(word => (0, word.Clue.Answer))]).Any() ? 5 : 0));
    }

    Level Best(LevelPlan plan, IReadOnlyList<Silhouette> shapes, Filler filler, Func<IReadOnlyList<PlacedClue>, double> flaws)
    {
        // Every attempt has its own dice and the order is kept, so threads don't decide the
        // winner, and of equals the first is taken. The filler is shared between threads, so Fill
        // must not depend on changes to it.
        var best = shapes.AsParallel().AsOrdered()
            .SelectMany((shape, number) => Enumerable.Range(0, FillingsPerShape)
                .Select(attempt => filler.Fill(shape, Dice.For(_seed, plan.Season, plan.Number, number, attempt)))
                .Where(words => words is not null)
                .Select(words => (Shape: shape, Words: words!, Worth: shape.Beauty - flaws(words!))))
            .ToArray()
            .MaxBy(candidate => candidate.Worth);
        if (best.Words is null)
            throw new InvalidOperationException($"No crossword found for season {plan.Season}, level {plan.Number}.");
        _usedShapes.Add(plan.Place, best.Shape);
        return new Level(plan, PlayOrder.Of(best.Words, plan.Kind));
    }

    /// The prettiest shapes of the planned size that don't look like those of the levels around.
    List<Silhouette> ShapesFor(LevelPlan plan)
    {
        var dice = Dice.For(_seed, "shapes", plan.Season, plan.Number);
        var recent = _usedShapes.Around(plan.Place, LevelPlan.MostLevels).ToArray();
        var chosen = new List<Silhouette>();
        if (!_shapes.TryGetValue(plan.Words, out var shapes))
            _shapes[plan.Words] = shapes = SilhouetteBook.Shapes(plan.Words);
        var ranked = shapes
            .Where(shape => Math.Abs(shape.AverageLength - plan.AverageLength) < 0.45)
            .Select(shape => (Shape: shape, Rank: shape.Beauty + 0.25 * dice.Share()))
            .OrderByDescending(entry => entry.Rank);
        foreach (var (shape, _) in ranked)
        {
            if (chosen.Count == ShapesPerLevel)
                break;
            // Likeness 0.6 rules a shape out beside a level nearby but not beside a distant one.
            // Comparing the chosen with each other keeps near twins from taking up the 48 places.
            if (recent.All(other => shape.Likeness(other) < 0.55)
                && _usedShapes.Values.All(other => shape.Likeness(other) < 0.85)
                && chosen.All(other => shape.Likeness(other) < 0.8))
                chosen.Add(shape);
        }
        return chosen;
    }

    static HashSet<string> CategoriesOf(IEnumerable<Level> levels) =>
        [.. levels.SelectMany(level => level.Words).Select(word => word.Clue.Category)];
}
