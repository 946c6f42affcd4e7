namespace KestovarWords;

/// Single draws from the game's own random sequence.
public static class SpareRand
{
    extension(Rand)
    {
        /// The upper end is never drawn.
        public static int Int(int min, int max) => Rand.Random.Next(min, max);

        public static int Int(int max) => Rand.Random.Next(max);

        public static int Int() => Rand.Random.Next();

        public static float Float() => (float)Rand.Random.NextDouble();

        public static bool Bool() => Rand.Random.NextDouble() >= 0.5;
    }
}
