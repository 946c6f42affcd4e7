using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Crossword.CircleInput;

public interface IInputCircleView : IView
{
    /// The finger let go of a word; empty if it touched no letter.
    event Action<string>? WordFullySwipedEvent;

    event Action? ShuffleClickEvent;

    /// Where the sparks of a solved word take off.
    Transform PuzzleContainer { get; }

    /// Moves the letters into another order.
    void SetNewSoup(string soup);

    void SetSelectedWord(string soup, int answerLength);
    void UpdateStreak(int streak);
    void ResetStreakIntensity(int streak);
    void ClearState();
    Task FlyLettersToTargetAsync(IReadOnlyList<char> letters, Vector3 target);

    /// Takes away the letters that the new soup lacks.
    Task UpdateWordSoupAsync(string soup);

    Task AnimateIncorrectWordSubmissionAsync();
    void ToggleInteractable(bool interactable);
    void SetJudging(bool judging);
    void ToggleLettersSelectable(bool selectable);
    void ClearSelectedLetters();
    void SetWord(string soup);
    void Show();
    void Hide();
    void SetThemeMaster(ILevelThemeMaster theme);
    void ResetState();
}

/// The lantern with the letters: it turns the way of a finger into a word.
public sealed class InputCircleView : BaseView, IInputCircleView
{
    const int BigWordLetterCount = 7;

    /// A finger that doesn't move for so long has stopped.
    const float StopSeconds = 0.08f;

    const float FlyStarsSeconds = 0.4f, CloseGapSeconds = 0.25f, StarScale = 0.3f;

    static readonly HighlightableObject[] LetterTargets =
    [
        HighlightableObject.InputCircleLetter1, HighlightableObject.InputCircleLetter2,
        HighlightableObject.InputCircleLetter3, HighlightableObject.InputCircleLetter4,
    ];

    /// In the order of the soup, clockwise from the top.
    readonly List<InputLetter> _letters = [];

    readonly List<InputLetter> _selectedLetters = [];
    readonly SwipeLines _lines;
    readonly FingerTrail _trail = new();
    readonly TweenCollection _tweens = [];
    ILevelThemeMaster _theme = null!;
    string _currentWordSoup = "";
    int _answerLength;
    float _letterRadius;
    double _lastMoveTime;
    bool _interactable = true, _judging, _lettersMove, _swiping;

    /// The letters have moved away under the finger, which will be seen next at a place to which it never swiped.
    bool _windowChanged;

    /// A finger came down on the lantern while it took none.
    bool _isFingerEarly;

    Routine? _closingGap;

    public event Action<string>? WordFullySwipedEvent;
    public event Action? ShuffleClickEvent;

    public float IncorrectAnimSeconds { get; set; } = 0.5f;

    /// The circle's radius as a share of the letters' space.
    public float LetterRadiusMultiplier { get; set; } = 0.3f;

    public int ManyLettersCount { get; set; } = 9;
    public float ManyLettersRadiusMultiplier { get; set; } = 0.37f;
    public float ManyLettersScale { get; set; } = 0.78f;
    public float ShuffleTime { get; set; } = 0.5f;
    public Ease ShuffleEasing { get; set; } = Ease.Linear;

    public Template Letter { get; set; } = null!;
    public Template SmallerLetter { get; set; } = null!;
    public Template Line { get; set; } = null!;
    public LayoutRect LetterContainer { get; set; } = null!;

    /// Lies where the letters lie, but below them.
    public Transform LineContainer { get; set; } = null!;

    public StreakGlows Glows { get; set; } = null!;
    public WordPreview Preview { get; set; } = null!;
    public TarvoButton ShuffleButton { get; set; } = null!;
    public Transform PuzzleContainer { get; set; } = null!;

    public InputCircleView() => _lines = new SwipeLines(MakeLine);

    public bool IsSwiping => _swiping;

    bool AcceptsInput => _interactable && !_judging && !_lettersMove;

    public void Show() => Object.SetActive(true);

    public void Hide()
    {
        if (!IsDestroyed) Object.SetActive(false);
    }

    public void SetThemeMaster(ILevelThemeMaster theme) => _theme = theme;

    public void SetJudging(bool judging) => _judging = judging;

    public void ToggleInteractable(bool interactable)
    {
        _interactable = interactable;
        if (!interactable) DropSwipe();
    }

    public void ToggleLettersSelectable(bool selectable)
    {
        foreach (var letter in _letters) letter.SetSelectable(selectable);
    }

    public void UpdateStreak(int streak) => Glows.Show(streak);

    public void ResetStreakIntensity(int streak) => Glows.Resume(streak);

    public void ClearSelectedLetters()
    {
        _selectedLetters.Clear();
        _lines.Hide();
        _swiping = false;
    }

    public void ClearState()
    {
        _currentWordSoup = "";
        _answerLength = 0;
    }

    public void ResetState()
    {
        Preview.Hide();
        ToggleLettersSelectable(true);
    }

    public void SetSelectedWord(string soup, int answerLength)
    {
        SetWord(soup);
        _answerLength = answerLength;
        _currentWordSoup = soup;
    }

    public void SetWord(string soup)
    {
        ResetState();
        var isOld = SpellWord(_letters) == soup;
        Clear();
        _letterRadius = LetterContainer.Rect.Width * (soup.Length < ManyLettersCount ? LetterRadiusMultiplier : ManyLettersRadiusMultiplier);
        _trail.Fit(_letterRadius, soup.Length);
        var template = soup.Length < BigWordLetterCount ? Letter : SmallerLetter;
        for (var i = 0; i < soup.Length; i++) _letters.Add(MakeLetter(template, soup[i], PlaceOf(i, soup.Length), soup.Length));
        if (!isOld)
            foreach (var letter in _letters)
                letter.Appear();
        PublishTargets();
        SoundManager.PlaySound(Sounds.PuzzleAppear);
    }

    public void SetNewSoup(string soup)
    {
        if (!_lettersMove) Shuffle(soup);
        _currentWordSoup = soup;
    }

    public async Task UpdateWordSoupAsync(string soup)
    {
        var before = _currentWordSoup;
        _currentWordSoup = soup;
        if (soup.Length >= before.Length)
        {
            SetWord(soup);
            return;
        }
        foreach (var letter in FindMissing(before, soup))
        {
            PublishTargets();
            ClearSelectedLetters();
            letter.RemoveLetter();
            await Frames.Seconds(InputLetter.RemoveSeconds);
            // Another word has taken the lantern in the meantime.
            if (!_letters.Remove(letter)) return;
            Discard(letter);
        }
        CloseGap(soup);
    }

    public async Task AnimateIncorrectWordSubmissionAsync()
    {
        ClearSelectedLetters();
        ResetState();
        Preview.ShowIncorrect(_theme);
        SoundManager.PlaySound(Sounds.WrongAnswer);
        await Frames.Seconds(IncorrectAnimSeconds);
    }

    public async Task FlyLettersToTargetAsync(IReadOnlyList<char> letters, Vector3 target)
    {
        var chosen = new List<InputLetter>();
        foreach (var character in letters)
            if (_letters.Find(letter => letter.Letter == character && !chosen.Contains(letter) && !_selectedLetters.Contains(letter)) is { } found)
                chosen.Add(found);
        foreach (var letter in chosen) letter.RevealFakeLetter();
        await Frames.Seconds(InputLetter.BecomeStarSeconds);
        // The next word may take the lantern before they have gone.
        foreach (var letter in chosen)
            if (!letter.IsDestroyed)
                letter.BecomeStar();
        await Frames.Seconds(InputLetter.BecomeStarSeconds);
        foreach (var letter in chosen)
        {
            if (letter.IsDestroyed) continue;
            Tweens.Move(letter.Transform, target, FlyStarsSeconds).SetEase(Ease.InQuad);
            Tweens.Scale(letter.Transform, StarScale, FlyStarsSeconds).SetEase(Ease.InQuad);
        }
        await Frames.Seconds(FlyStarsSeconds);
    }

    protected override void OnCreate() => ShuffleButton.SetAction(() =>
    {
        if (AcceptsInput) ShuffleClickEvent?.Invoke();
    });

    protected override void OnEnable()
    {
        ResetState();
        _lines.Paint(_theme);
        Screen.ResolutionChanged += OnWindowChanged;
        PointerInput.PressedOn += OnPressed;
    }

    protected override void OnDisable()
    {
        Screen.ResolutionChanged -= OnWindowChanged;
        PointerInput.PressedOn -= OnPressed;
        _isFingerEarly = false;
    }

    protected override void OnUpdate()
    {
        if (_isFingerEarly) AwaitFinger();
        if (_swiping && Time.Now - _lastMoveTime > StopSeconds) Enter(_trail.Stop());
    }

    protected override void OnDestroy() => HighlightableObjectCache.RemoveAll(this);

    void OnWindowChanged() => _windowChanged = true;

    void OnPressed(SceneObject? hit)
    {
        var place = LetterContainer.InverseTransformPoint(Screen.ToWorld(PointerInput.Position));
        _isFingerEarly = !AcceptsInput && !IsCovered(hit) && hit?.GetInParent<TarvoButton>() is null
            && new Vector2(place.X, place.Y).Length() < LetterContainer.Rect.Width / 2;
    }

    /// Whoever is ahead of the lantern swipes from the letter on which the finger lies when it wakes, or comes to next.
    void AwaitFinger()
    {
        var hit = PointerInput.Hit;
        if (!PointerInput.IsPressed || IsCovered(hit)) _isFingerEarly = false;
        else if (AcceptsInput && hit?.GetInParent<InputLetter>() is not null)
        {
            _isFingerEarly = false;
            PointerInput.HandPressTo(hit);
        }
    }

    /// While a level opens, its own blocker lies before the letters; whatever else opens has a canvas of its own.
    bool IsCovered(SceneObject? hit) => hit != null && hit.GetInParent<Canvas>() != Object.GetInParent<Canvas>();

    void Enter(InputLetter? letter)
    {
        if (letter is null || !AcceptsInput) return;
        var position = _selectedLetters.IndexOf(letter);
        if (position >= 0 && position == _selectedLetters.Count - 2) TakeBack();
        else if (position < 0 && letter.Selectable) Append(letter);
        else return;
        ShowWord();
    }

    void Append(InputLetter letter)
    {
        _swiping = true;
        letter.Select();
        HapticFeedbackManager.Vibrate(HapticType.LightImpact);
        _selectedLetters.Add(letter);
        _lines.Reach(letter.Transform.LocalPosition);
    }

    void TakeBack()
    {
        _selectedLetters[^1].Deselect();
        _selectedLetters.RemoveAt(_selectedLetters.Count - 1);
        _lines.TakeBack();
    }

    void ShowWord()
    {
        var word = SpellWord(_selectedLetters);
        Preview.Show(word, _theme);
        foreach (var letter in _letters)
            if (!_selectedLetters.Contains(letter))
                letter.SetSelectable(word.Length < _answerLength);
        SoundManager.PlaySound(Sounds.LetterSelected[Math.Clamp(word.Length - 1, 0, Sounds.LetterSelected.Length - 1)]);
    }

    static string SpellWord(List<InputLetter> letters) => string.Create(letters.Count, letters, static (word, letters) =>
    {
        for (var i = 0; i < word.Length; i++) word[i] = letters[i].Letter;
    });

    void OnTouchDown(InputLetter letter, PointerEvent pointer)
    {
        if (!AcceptsInput) return;
        DropSwipe();
        ClearSelectedLetters();
        _trail.Begin(Locate(pointer));
        _windowChanged = false;
        _lastMoveTime = Time.Now;
        Enter(letter);
    }

    void OnDrag(PointerEvent pointer)
    {
        if (!_swiping || !AcceptsInput) return;
        _lastMoveTime = Time.Now;
        var finger = Locate(pointer);
        if (_windowChanged) _trail.Begin(finger);
        else Enter(_trail.MoveTo(finger, _letters, _selectedLetters[^1]));
        _windowChanged = false;
        // The line of a full word has arrived.
        if (_selectedLetters.Count < _answerLength) _lines.Follow(new Vector3(finger, 0));
    }

    void OnPointerUp(PointerEvent pointer)
    {
        if (!AcceptsInput) return;
        if (_swiping) Enter(_trail.Stop());
        var word = _swiping ? SpellWord(_selectedLetters) : "";
        _swiping = false;
        foreach (var letter in _selectedLetters) letter.Deselect();
        _lines.Hide();
        WordFullySwipedEvent?.Invoke(word);
    }

    Vector2 Locate(PointerEvent pointer)
    {
        var place = LetterContainer.InverseTransformPoint(pointer.WorldPosition);
        return new Vector2(place.X, place.Y);
    }

    /// Forgets a swipe that no release will end.
    void DropSwipe()
    {
        if (!_swiping) return;
        _swiping = false;
        foreach (var letter in _selectedLetters) letter.Deselect();
        ClearSelectedLetters();
        ResetState();
    }

    void Shuffle(string soup)
    {
        var order = new InputLetter?[soup.Length];
        var places = _letters.ConvertAll(letter => letter.Transform.LocalPosition);
        _tweens.Clear();
        foreach (var letter in _letters)
        {
            var place = 0;
            while (place < soup.Length && (soup[place] != letter.Letter || order[place] is not null)) place++;
            if (place == soup.Length) throw new ArgumentException($"The letters {_currentWordSoup} can't be put in the order {soup}.", nameof(soup));
            order[place] = letter;
            _tweens.AddTween(Tweens.MoveLocal(letter.Transform, places[place], ShuffleTime).SetEase(ShuffleEasing));
        }
        if (_letters.Count == 0) return;
        _letters.Clear();
        _letters.AddRange(order!);
        _lettersMove = true;
        _tweens.SetOnComplete(() => _lettersMove = false);
        SoundManager.PlaySound(Sounds.ShuffleLetters);
    }

    List<InputLetter> FindMissing(string before, string after)
    {
        var missing = new List<InputLetter>();
        var next = 0;
        for (var i = 0; i < before.Length && i < _letters.Count; i++)
        {
            if (next < after.Length && before[i] == after[next]) next++;
            else missing.Add(_letters[i]);
        }
        return missing;
    }

    void CloseGap(string soup)
    {
        _lettersMove = true;
        for (var i = 0; i < _letters.Count; i++)
            Tweens.MoveLocal(_letters[i].Transform, PlaceOf(i, _letters.Count), CloseGapSeconds).SetEase(Ease.InQuad);
        _closingGap = this.Schedule(CloseGapSeconds, () => SetWord(soup));
    }

    Vector3 PlaceOf(int index, int count)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * index / count);
        return new Vector3(_letterRadius * sin, _letterRadius * cos, 0);
    }

    InputLetter MakeLetter(Template template, char character, Vector3 place, int count)
    {
        var letter = template.Instantiate<InputLetter>(LetterContainer);
        letter.Init(_theme);
        letter.Transform.LocalPosition = place;
        if (count >= ManyLettersCount) letter.Transform.LocalScale *= ManyLettersScale;
        letter.SetLetter(character);
        // Pale letters say that the level takes none yet.
        letter.SetSelectable(_interactable);
        (letter.TouchDown, letter.TouchUp, letter.Drag, letter.TouchEnd) = (OnTouchDown, OnPointerUp, OnDrag, DropSwipe);
        return letter;
    }

    ISwipeLineBehaviour MakeLine()
    {
        var line = Line.Instantiate<SwipeLineBehaviour>(LineContainer);
        line.SetColor(_theme.GetThemeColor(LevelThemeColor.SwipeLine));
        return line;
    }

    void Clear()
    {
        _tweens.Cancel(runCompletions: true);
        this.Deschedule(_closingGap);
        (_closingGap, _lettersMove) = (null, false);
        foreach (var letter in _letters) Discard(letter);
        _letters.Clear();
        ClearSelectedLetters();
    }

    /// Out of the finger's reach at once, whatever else this frame brings.
    static void Discard(InputLetter letter)
    {
        letter.Object.SetActive(false);
        Destroy(letter.Object);
    }

    void PublishTargets()
    {
        HighlightableObjectCache.RemoveAll(this);
        HighlightableObjectCache.Add(this, HighlightableObject.InputCircle, Object);
        for (var i = 0; i < LetterTargets.Length && i < _letters.Count; i++)
            HighlightableObjectCache.Add(this, LetterTargets[i], _letters[i]);
    }
}
