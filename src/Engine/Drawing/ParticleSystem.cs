using System.Numerics;

namespace KestovarWords.Engine;

/// Many small copies of a sprite that appear here, fly and vanish: sparks, coins, snow.
/// In a canvas it lies where its object stands in the tree; a sorting group on the object lifts it. Measures are canvas units and seconds.
public sealed class ParticleSystem : Drawable
{
    struct Particle
    {
        public Vector3 Place, Velocity;
        public float Age, Lifetime, Size, Turn, Spin;
        public Color Color;
    }

    const float ToRadians = MathF.PI / 180;

    Particle[] _particles = new Particle[16];
    ParticlePath? _path;
    Vector3 _placeBefore;
    double _time;

    /// Particles that should have appeared by now, the last one in part.
    double _due;

    bool _hasBurst;
    float _unseen;

    public Sprite? Sprite { get; set; }

    /// Starts whenever the object appears.
    public bool PlaysAutomatically { get; set; }

    /// Seconds in which particles appear, after the delay.
    public float Duration { get; set; } = 5;

    /// Particles go on appearing until it is stopped.
    public bool Loops { get; set; }

    public float StartDelay { get; set; }

    /// Particles for each second.
    public float Rate { get; set; } = 10;

    /// Particles that appear at once at the start.
    public int Burst { get; set; }

    public float SimulationSpeed { get; set; } = 1;

    /// For what drifts slowly in the background.
    public bool MovesInDriftFrames { get; set; }

    /// Switched off, no new particles appear, though time goes on.
    public bool EmissionEnabled { get; set; } = true;

    public FloatRange StartLifetime { get; set; } = 5;

    public FloatRange StartSpeed { get; set; } = 100;

    /// 1 is the sprite's own size.
    public FloatRange StartSize { get; set; } = 1;

    /// Degrees, against the clock.
    public FloatRange StartRotation { get; set; }

    /// Degrees for each second.
    public FloatRange Spin { get; set; }

    /// Each particle has a colour of its own between these two.
    public Color StartColorMin { get; set; } = Color.White;

    public Color StartColorMax { get; set; } = Color.White;

    /// Where particles fly, in degrees against the clock: 0 is to the right, 90 up.
    public FloatRange Direction { get; set; } = new(0, 360);

    /// How far from the middle particles may appear.
    public Vector2 Spread { get; set; }

    /// What pulls all particles, in units for each second and second.
    public Vector2 Gravity { get; set; }

    /// Over the life from 0 to 1, a factor for the size and one for the opacity.
    public AnimationCurve? SizeOverLife { get; set; }

    public AnimationCurve? AlphaOverLife { get; set; }

    /// Particles stay where they are when the object moves on.
    public bool SimulatesInWorld { get; set; }

    public int ParticleCount { get; private set; }

    /// Whether particles still appear.
    public bool IsPlaying { get; private set; }

    public override Texture Texture => Sprite?.Texture ?? Texture.White;

    protected internal override bool MeshIsInWorld => SimulatesInWorld;

    /// Particles of an earlier play live on.
    public void Play()
    {
        (_time, _due, _unseen, _hasBurst, IsPlaying) = (0, 0, 0, Burst > 0, true);
        _path = Get<ParticlePath>();
        _placeBefore = Origin;
    }

    /// What flies already flies on.
    public void Stop() => IsPlaying = false;

    public void Clear()
    {
        ParticleCount = 0;
        SetVerticesDirty();
    }

    protected override void OnEnable()
    {
        if (PlaysAutomatically) Play();
    }

    protected override void OnDisable()
    {
        Stop();
        Clear();
    }

    /// After everything that moves the object.
    protected override void OnLateUpdate()
    {
        if (!IsPlaying && ParticleCount == 0) return;
        _unseen += Time.Delta;
        if (MovesInDriftFrames && !Time.IsDriftFrame) return;
        var seconds = _unseen * SimulationSpeed;
        _unseen = 0;
        Age(seconds);
        if (IsPlaying) Emit(seconds);
        _placeBefore = Origin;
        SetVerticesDirty();
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (Sprite is null || ParticleCount == 0) return;
        // One painting of the sprite serves all sizes.
        var (shape, uv) = new SpriteShape(Sprite, new Rect(-Sprite.Pivot * Sprite.Size, Sprite.Size), Color, PixelScale).Whole();
        var scale = SimulatesInWorld ? Transform.LossyScale.X : 1;
        foreach (ref readonly var particle in _particles.AsSpan(0, ParticleCount))
        {
            var life = particle.Age / particle.Lifetime;
            var size = particle.Size * scale * (SizeOverLife?.Evaluate(life) ?? 1);
            var color = particle.Color * Color;
            if (AlphaOverLife is not null) color.A *= AlphaOverLife.Evaluate(life);
            var (sin, cos) = MathF.SinCos(particle.Turn * ToRadians);
            var (right, up) = (new Vector2(cos, sin) * size, new Vector2(-sin, cos) * size);
            var (place, first) = (particle.Place, mesh.VertexCount);
            Add(mesh, shape.X, shape.Y, uv.X, uv.Y);
            Add(mesh, shape.X, shape.W, uv.X, uv.W);
            Add(mesh, shape.Z, shape.W, uv.Z, uv.W);
            Add(mesh, shape.Z, shape.Y, uv.Z, uv.Y);
            mesh.AddTriangle(first, first + 1, first + 2);
            mesh.AddTriangle(first + 2, first + 3, first);

            void Add(MeshBuilder mesh, float x, float y, float u, float v) =>
                mesh.AddVertex(place + new Vector3(right * x + up * y, 0), color, new Vector2(u, v));
        }
    }

    Vector3 Origin => SimulatesInWorld ? Transform.Position : Vector3.Zero;

    void Age(float seconds)
    {
        var living = 0;
        for (var i = 0; i < ParticleCount; i++)
        {
            ref var particle = ref _particles[i];
            if (particle.Age + seconds >= particle.Lifetime) continue;
            Move(ref particle, seconds);
            _particles[living++] = particle;
        }
        ParticleCount = living;
    }

    void Move(ref Particle particle, float seconds)
    {
        particle.Age += seconds;
        particle.Turn += particle.Spin * seconds;
        if (_path is not null)
        {
            // The swarm narrows on its way, so that all of it arrives at the same point.
            var way = particle.Age / particle.Lifetime;
            particle.Place = _path.At(way, SimulatesInWorld) + particle.Velocity * (1 - way);
            return;
        }
        particle.Velocity += new Vector3(Gravity * seconds, 0);
        particle.Place += particle.Velocity * seconds;
    }

    void Emit(float seconds)
    {
        _time += seconds;
        var since = _time - StartDelay;
        if (since < 0) return;
        if (_hasBurst)
        {
            _hasBurst = false;
            for (var i = 0; i < Burst; i++) Add(0, 1);
        }
        // From frame to frame, as the rate may change with the window.
        var end = Loops ? since : Math.Min(since, Duration);
        _due += Math.Max(0, end - Math.Max(0, since - seconds)) * Rate;
        // The last one still appears at the very end.
        while (_due > 1 - 1e-4)
        {
            _due--;
            // Spread over the frame, or fast ones would fly in clumps.
            var age = (float)Math.Clamp(since - end + _due / Rate, 0, seconds);
            Add(age, seconds > 0 ? 1 - age / seconds : 1);
        }
        if (!Loops && since >= Duration) Stop();
    }

    /// Adds a particle that appeared a moment ago, when the object was on its way from its last place.
    void Add(float age, float way)
    {
        if (!EmissionEnabled) return;
        if (ParticleCount == _particles.Length) Array.Resize(ref _particles, ParticleCount * 2);
        var (sin, cos) = MathF.SinCos(Direction.Draw() * ToRadians);
        var scatter = MathF.Sqrt(Random.Shared.NextSingle());
        var (scatterY, scatterX) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        var scale = SimulatesInWorld ? Transform.LossyScale.X : 1;
        var offset = new Vector3(Spread * new Vector2(scatterX, scatterY) * scatter * scale, 0);
        var particle = new Particle
        {
            Place = Vector3.Lerp(_placeBefore, Origin, way) + offset,
            Velocity = _path is null ? new Vector3(cos, sin, 0) * StartSpeed.Draw() * scale : offset,
            Lifetime = MathF.Max(StartLifetime.Draw(), 1e-3f),
            Size = StartSize.Draw(),
            Turn = StartRotation.Draw(),
            Spin = Spin.Draw(),
            Color = Color.Lerp(StartColorMin, StartColorMax, Random.Shared.NextSingle()),
        };
        Move(ref particle, age);
        if (particle.Age < particle.Lifetime) _particles[ParticleCount++] = particle;
    }
}
