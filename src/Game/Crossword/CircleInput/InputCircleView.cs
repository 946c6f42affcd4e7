/*
 * Turns touches on the letters into a word, and shows on the lantern what the level decides about
 * it. A touch begins a swipe, drags and pauses go through FingerTrail, and what it finds goes to
 * Enter, which adds a letter or takes the last one back. Lifting the finger raises
 * WordFullySwipedEvent. _letters holds the circle and _selectedLetters the swipe. The theme must
 * be set before letters or lines are made, as both are painted at once. A word of full length
 * locks the input until SetSelectedWord or ToggleInteractable(true).
 */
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

    /// Sends off the letters that the swiped word doesn't need.
    Task FlyLettersToTargetAsync(Vector3 target);

    /// Takes away the letter that the new soup lacks, if any.
    Task UpdateWordSoupAsync(string soup);

    void AnimateIncorrectWordSubmission();
    void ToggleInteractable(bool interactable);
    void Show();
    void Hide();
    void SetThemeMaster(ILevelThemeMaster theme);

    /// Forgets what was swiped.
    void ResetState();
}

/// The lantern with the letters: it turns the way of a finger into a word.
public sealed class InputCircleView : BaseView, IInputCircleView
{
    /// <summary>
    /// From 7 letters on the smaller template is used; from 9 on the circle is also wider and the
    /// letters are scaled down.
    /// </summary>
    const int BigWordLetterCount = 7, ManyLettersCount = 9;

    /// The circle's radius as a share of the letters' space.
    const float Radius = 0.3f, ManyLettersRadius = 0.37f;

    const float ManyLettersScale = 0.78f, StarScale = 0.3f;
    const float ShuffleSeconds = 0.5f, CloseGapSeconds = 0.25f, FlyStarsSeconds = 0.4f;

    static readonly HighlightableObject[] LetterTargets =
    [
        HighlightableObject.InputCircleLetter1, HighlightableObject.InputCircleLetter2,
        HighlightableObject.InputCircleLetter3, HighlightableObject.InputCircleLetter4,
    ];

    /// In the order of the soup, clockwise from the top.
    readonly List<InputLetter> _letters = [];

    /// Those on the finger's way, until it lets go.
    readonly List<InputLetter> _selectedLetters = [];

    readonly SwipeLines _lines;
    readonly FingerTrail _trail = new();
    ILevelThemeMaster _theme = null!;
    int _answerLength;
    float _letterRadius;
    bool _interactable = true;

    /// A full word was swiped. The next word frees the letters, or else the wrong one, once it has been shown.
    bool _judging;

    public event Action<string>? WordFullySwipedEvent;
    public event Action? ShuffleClickEvent;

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

    /// <summary>
    /// The lines are made through a method, as Line and LineContainer aren't set yet at this point.
    /// </summary>
    public InputCircleView() => _lines = new SwipeLines(MakeLine);

    public bool IsSwiping => _selectedLetters.Count > 0;

    /// <summary>
    /// Letters on the move refuse the finger, since FingerTrail would compare it with places that
    /// they are about to leave.
    /// </summary>
    public bool AcceptsInput => _interactable && !_judging && !_letters.Exists(static letter => Tweens.IsMoving(letter.Transform));

    public void Show() => Object.SetActive(true);

    public void Hide()
    {
        if (!IsDestroyed) Object.SetActive(false);
    }

    public void SetThemeMaster(ILevelThemeMaster theme) => _theme = theme;

    /// <summary>
    /// Allowing input also ends the judging of a wrong word. Both branches repaint the letters,
    /// because ResetState calls SetSelectable itself.
    /// </summary>
    public void ToggleInteractable(bool interactable)
    {
        _interactable = interactable;
        if (interactable) _judging = false;
        if (IsSwiping) ResetState();
        else SetSelectable(interactable);
    }

    public void UpdateStreak(int streak) => Glows.Show(streak);

    public void ResetStreakIntensity(int streak) => Glows.Resume(streak);

    /// <summary>
    /// Drops the swipe without raising an event, and leaves _judging as it is. SetSelectable comes
    /// last, since Deselect paints a letter as free even while the level takes no input.
    /// </summary>
    public void ResetState()
    {
        foreach (var letter in _selectedLetters) letter.Deselect();
        _selectedLetters.Clear();
        _lines.Hide();
        Preview.Hide();
        SetSelectable(_interactable);
    }

    public void SetSelectedWord(string soup, int answerLength)
    {
        SetWord(soup);
        (_answerLength, _judging) = (answerLength, false);
    }

    public void SetWord(string soup)
    {
        ResetState();
        // Compared before the old letters go: if the same soup comes again in the same order, the
        // new letters stand there without appearing anew.
        var isOld = SpellWord(_letters) == soup;
        foreach (var letter in _letters) Discard(letter);
        _letters.Clear();
        // FingerTrail and PlaceOf both rely on this radius. In a space 920 wide it is 276 for up
        // to 8 letters, and about 340 from 9 on.
        _letterRadius = LetterContainer.Rect.Width * (soup.Length < ManyLettersCount ? Radius : ManyLettersRadius);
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
        var letters = _letters.ToList();
        _letters.Clear();
        foreach (var character in soup)
        {
            // The soup must consist of the letters on the lantern: First throws on a character
            // that no letter is left for. A used letter leaves the copy, so that the second of two
            // equal characters finds the other letter.
            var next = letters.First(letter => letter.Letter == character);
            letters.Remove(next);
            _letters.Add(next);
        }
        MoveLetters(ShuffleSeconds, Ease.InOutQuad);
        SoundManager.PlaySound(Sounds.ShuffleLetters);
    }

    public async Task UpdateWordSoupAsync(string soup)
    {
        if (soup.Length >= _letters.Count)
        {
            SetWord(soup);
            return;
        }
        // The first place where circle and soup differ holds the letter to remove. From CARTS to
        // CATS it is R at index 2; from CATS to CAT three agree, and index 3, the soup's length,
        // gives S. That test comes first, as soup[3] would be out of range.
        var needless = _letters.Where((letter, i) => i == soup.Length || letter.Letter != soup[i]).First();
        needless.RemoveLetter();
        await Frames.Seconds(InputLetter.RemoveSeconds);
        // Another word has taken the lantern in the meantime.
        if (!_letters.Remove(needless)) return;
        Discard(needless);
        // The remaining letters spread out evenly for their new count. The task doesn't wait for
        // this; SetWord then rebuilds the circle with the size and radius that fit the count.
        MoveLetters(CloseGapSeconds, Ease.InQuad);
        // Ends with this letter if another word takes the lantern.
        Tweens.Wait(CloseGapSeconds, () => SetWord(soup), _letters[0]);
    }

    public void AnimateIncorrectWordSubmission()
    {
        // ResetState hides the preview, so it must run before the wrong word is shown.
        ResetState();
        Preview.ShowIncorrect(_theme);
        SoundManager.PlaySound(Sounds.WrongAnswer);
    }

    public async Task FlyLettersToTargetAsync(Vector3 target)
    {
        // Taken before the first wait, since OnPointerUp clears _selectedLetters as soon as the
        // event's handlers return. The array also outlives a change of _letters.
        var needless = _letters.Except(_selectedLetters).ToArray();
        foreach (var letter in needless) letter.RevealFakeLetter();
        await Frames.Seconds(InputLetter.BecomeStarSeconds);
        // The next word may take the lantern before they have gone.
        foreach (var letter in needless)
            if (!letter.IsDestroyed)
                letter.BecomeStar();
        await Frames.Seconds(InputLetter.BecomeStarSeconds);
        foreach (var letter in needless)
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
        // OnDisable takes this handler off again; otherwise it would be added a second time when
        // the view is enabled anew.
        Screen.ResolutionChanged += _trail.Lose;
    }

    protected override void OnDisable() => Screen.ResolutionChanged -= _trail.Lose;

    /// <summary>
    /// A stop is the absence of moves, so it is looked for frame by frame rather than in OnDrag.
    /// </summary>
    protected override void OnUpdate()
    {
        if (!IsSwiping) return;
        // Nobody may have let go: a message came in between.
        if (!PointerInput.IsPressed) ResetState();
        else if (_trail.Rests) Enter(_trail.Stop());
    }

    /// <summary>
    /// The cache is shared and would otherwise keep this view's entries.
    /// </summary>
    protected override void OnDestroy() => HighlightableObjectCache.RemoveAll(this);

    /// <summary>
    /// Going back to the letter before the last one undoes the last. With C, A, T chosen, A (index
    /// 1 of 3) takes T back, while C and T change nothing. A new letter has to be selectable, which
    /// ShowWord ends once the word has its full length.
    /// </summary>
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
        // Chosen letters are left out, since SetSelectable would paint over their colour. The
        // others close when the word is full and open again after TakeBack.
        foreach (var letter in _letters)
            if (!_selectedLetters.Contains(letter))
                letter.SetSelectable(word.Length < _answerLength);
        // One letter plays the sound at index 0; words longer than the list repeat its last sound.
        SoundManager.PlaySound(Sounds.LetterSelected[Math.Clamp(word.Length - 1, 0, Sounds.LetterSelected.Length - 1)]);
    }

    static string SpellWord(List<InputLetter> letters) => string.Create(letters.Count, letters, static (word, letters) =>
    {
        for (var i = 0; i < word.Length; i++) word[i] = letters[i].Letter;
    });

    void OnTouchDown(InputLetter letter, PointerEvent pointer)
    {
        if (!AcceptsInput) return;
        ResetState();
        _trail.Begin(Locate(pointer));
        Enter(letter);
    }

    void OnDrag(PointerEvent pointer)
    {
        if (!IsSwiping || !AcceptsInput) return;
        var finger = Locate(pointer);
        // The last letter is passed along so that the trail skips it, as the finger may still be
        // near it.
        Enter(_trail.MoveTo(finger, _letters, _selectedLetters[^1]));
        // The line of a full word has arrived.
        if (_selectedLetters.Count < _answerLength) _lines.Follow(new Vector3(finger, 0));
    }

    /// <summary>
    /// The order matters. A letter on which the finger has just stopped still joins the word.
    /// _judging is set before the event, since a handler may call SetSelectedWord, which clears it.
    /// A word that is too short is reported too, but doesn't lock the input.
    /// </summary>
    void OnPointerUp(PointerEvent pointer)
    {
        if (!AcceptsInput) return;
        if (IsSwiping) Enter(_trail.Stop());
        var word = SpellWord(_selectedLetters);
        foreach (var letter in _selectedLetters) letter.Deselect();
        _lines.Hide();
        _judging = word.Length == _answerLength;
        WordFullySwipedEvent?.Invoke(word);
        // Until here they tell which letters the word didn't need.
        _selectedLetters.Clear();
    }

    Vector2 Locate(PointerEvent pointer)
    {
        // The letters are children of this container, so the result can be compared with their
        // Place.
        var place = LetterContainer.InverseTransformPoint(pointer.WorldPosition);
        return new Vector2(place.X, place.Y);
    }

    void SetSelectable(bool selectable)
    {
        foreach (var letter in _letters) letter.SetSelectable(selectable);
    }

    /// Until they stand at their places, they take no finger.
    void MoveLetters(float seconds, Ease ease)
    {
        for (var i = 0; i < _letters.Count; i++)
            Tweens.MoveLocal(_letters[i].Transform, PlaceOf(i, _letters.Count), seconds).SetEase(ease);
    }

    Vector3 PlaceOf(int index, int count)
    {
        // Index 0 stands at the top, at (0, r). Of four letters, index 1 is a quarter turn on, at
        // (r, 0).
        var (sin, cos) = MathF.SinCos(MathF.Tau * index / count);
        return new Vector3(_letterRadius * sin, _letterRadius * cos, 0);
    }

    InputLetter MakeLetter(Template template, char character, Vector3 place, int count)
    {
        var letter = template.Instantiate<InputLetter>(LetterContainer);
        // Comes first, as SetLetter and SetSelectable paint with the theme.
        letter.Init(_theme);
        letter.Transform.LocalPosition = place;
        if (count >= ManyLettersCount) letter.Transform.LocalScale *= ManyLettersScale;
        letter.SetLetter(character);
        // Pale letters say that the level takes none yet.
        letter.SetSelectable(_interactable);
        // Drags and releases need no letter, as they are judged by place and by _selectedLetters.
        letter.HitBox.Down += pointer => OnTouchDown(letter, pointer);
        letter.HitBox.Drag += OnDrag;
        letter.HitBox.Up += OnPointerUp;
        return letter;
    }

    ISwipeLineBehaviour MakeLine()
    {
        var line = Line.Instantiate<SwipeLineBehaviour>(LineContainer);
        line.SetColor(_theme.GetThemeColor(LevelThemeColor.SwipeLine));
        return line;
    }

    /// Out of the finger's reach at once, whatever else this frame brings.
    static void Discard(InputLetter letter)
    {
        letter.Object.SetActive(false);
        Tweens.Cancel(letter.Object);
        Destroy(letter.Object);
    }

    void PublishTargets()
    {
        // The old entries point to letters that have been discarded.
        HighlightableObjectCache.RemoveAll(this);
        HighlightableObjectCache.Add(this, HighlightableObject.InputCircle, Object);
        for (var i = 0; i < LetterTargets.Length && i < _letters.Count; i++)
            HighlightableObjectCache.Add(this, LetterTargets[i], _letters[i]);
    }
}
