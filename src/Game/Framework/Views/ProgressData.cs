namespace KestovarWords.Framework;

/// How far something has come: where it stood before, where it stands now, and where it is complete.
public readonly record struct ProgressData(int StartValue, int CurrentProgress, int RequiredProgress);
