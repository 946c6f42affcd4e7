using KestovarWords.Data;

namespace KestovarWords.Crossword;

/// The squares of a crossword and its words. Words that cross share one cell.
public abstract class BaseGrid<TLetter, TWord> : IDisposable
    where TLetter : class, IDisposable
    where TWord : BaseWord<TLetter>
{
    readonly IReadOnlyList<IWordSource> _source;
    readonly int _minX = int.MaxValue, _minY = int.MaxValue, _maxX, _maxY;

    /// The cells by column and row; an empty square holds none.
    public TLetter?[,] Map { get; private set; } = new TLetter?[0, 0];

    /// One word for each source, in the order of the sources.
    public TWord[] Words { get; private set; } = [];

    public int SizeX => _maxX - _minX;

    public int SizeY => _maxY - _minY;

    protected BaseGrid(IReadOnlyList<IWordSource> source)
    {
        if (source.Count == 0) throw new Exception("Source data is empty");
        _source = source;
        foreach (var word in source)
        {
            var length = word.Answer.Length;
            _minX = Math.Min(_minX, word.StartColumn);
            _minY = Math.Min(_minY, word.StartRow);
            _maxX = Math.Max(_maxX, word.StartColumn + (word.IsHorizontal ? length : 1));
            _maxY = Math.Max(_maxY, word.StartRow + (word.IsHorizontal ? 1 : length));
        }
    }

    /// All cells, column by column.
    public IEnumerable<TLetter> Cells
    {
        get
        {
            foreach (var cell in Map)
                if (cell is not null)
                    yield return cell;
        }
    }

    protected void Build()
    {
        if (SizeX <= 0 || SizeY <= 0) return;
        Map = new TLetter?[SizeX, SizeY];
        Words = new TWord[_source.Count];
        for (var i = 0; i < _source.Count; i++)
        {
            var source = _source[i];
            var word = Words[i] = CreateWord(source.Answer);
            for (var k = 0; k < source.Answer.Length; k++)
            {
                var x = source.StartColumn - _minX + (source.IsHorizontal ? k : 0);
                var y = source.StartRow - _minY + (source.IsHorizontal ? 0 : k);
                var cell = Map[x, y] ??= CreateLetter(new LetterInfo(source.Answer, k, x, y));
                word.AddLetter(cell, k);
                LetterProcessing(source.Answer, k, cell);
            }
        }
    }

    public virtual void Dispose()
    {
        foreach (var word in Words) word.Dispose();
        foreach (var cell in Cells) cell.Dispose();
        Words = [];
        Map = new TLetter?[0, 0];
    }

    protected virtual void LetterProcessing(string answer, int index, TLetter letter) { }

    protected abstract TLetter CreateLetter(LetterInfo info);

    protected abstract TWord CreateWord(string answer);
}

/// A grid whose cells write through to the stored progress: the dictionary belongs to the progress record.
public abstract class BaseConservedGrid<TData, TLetter, TWord> : BaseGrid<TLetter, TWord>
    where TData : class
    where TLetter : BaseLetter<TData>
    where TWord : BaseWord<TLetter>
{
    protected IDictionary<string, TData?[]> MetaData { get; }

    protected BaseConservedGrid(IReadOnlyList<IWordSource> source, IDictionary<string, TData?[]> progress) : base(source)
    {
        MetaData = progress;
        if (progress.Count > 0) return;
        foreach (var word in source) progress[word.Answer] = new TData?[word.Answer.Length];
    }

    /// The first word that reaches a square decides its state; later words are made to share it.
    protected override void LetterProcessing(string answer, int index, TLetter letter)
    {
        var stored = MetaData[answer];
        letter.Data ??= stored[index] ?? CreateLetterData(answer, index);
        stored[index] = letter.Data;
    }

    protected abstract TData CreateLetterData(string answer, int index);
}

/// The cells of one answer, in order.
public abstract class BaseWord<TLetter>(string answer) : IDisposable where TLetter : class
{
    public TLetter[] Letters { get; } = new TLetter[answer.Length];

    public void AddLetter(TLetter letter, int index)
    {
        Letters[index] = letter;
        OnLetterAdded(letter);
    }

    protected virtual void OnLetterAdded(TLetter letter) { }

    public virtual void Dispose() => Array.Clear(Letters);
}

/// One cell, bound to the state that is stored for it.
public abstract class BaseLetter<TData> : IDisposable where TData : class
{
    TData? _data;

    public TData? Data
    {
        get => _data;
        set
        {
            _data = value;
            OnDataSetted(value);
        }
    }

    protected virtual void OnDataSetted(TData? data) { }

    public virtual void Dispose() { }
}
