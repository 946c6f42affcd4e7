using System.Numerics;

namespace KestovarWords.Engine;

/// The order of everything visible and touchable, from back to front: interface and world together.
/// The tree is walked again only when it has changed; depths and sorting orders are looked at in every frame.
public sealed class DrawOrder
{
    readonly Sheaf _root = new();
    readonly Stack<Sheaf> _spare = new();
    readonly List<(RectMask Mask, int Parent)> _masks = [];
    readonly List<(AlphaGroup Group, int Parent)> _groups = [];
    readonly List<DrawItem> _items = [];
    Rect[] _clips = new Rect[8];
    float[] _alphas = new float[8];
    int _treeVersion = -1;

    internal ReadOnlySpan<DrawItem> Items => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_items);

    /// What lies under a point of the canvas plane, front to back. What is covered comes too.
    public void FindHits(Vector2 world, List<Layered> hits, int most = int.MaxValue)
    {
        Refresh();
        hits.Clear();
        for (var i = _items.Count - 1; i >= 0 && hits.Count < most; i--)
        {
            var item = _items[i];
            if (!item.ReceivesInput || !item.Target.ActiveAndEnabled) continue;
            if (item.Mask >= 0 && !_clips[item.Mask].Contains(world) || !LetsInput(item.Group)) continue;
            var transform = item.Target.Transform;
            var local = transform.InverseTransformPoint(new Vector3(world, transform.Position.Z));
            if (item.Target.IsHit(new Vector2(local.X, local.Y))) hits.Add(item.Target);
        }
    }

    /// Brings the order, the masks' places and the groups' opacities up to date.
    internal void Refresh()
    {
        if (_treeVersion != GameLoop.Current.TreeVersion) Collect();
        else if (!_root.IsSorted()) Flatten();
        for (var i = 0; i < _masks.Count; i++)
        {
            var (mask, parent) = _masks[i];
            _clips[i] = parent < 0 ? mask.WorldRect : mask.WorldRect.Intersect(_clips[parent]);
        }
        for (var i = 0; i < _groups.Count; i++)
        {
            var (group, parent) = _groups[i];
            _alphas[i] = parent < 0 || group.IgnoresParents ? group.Alpha : group.Alpha * _alphas[parent];
        }
    }

    internal float AlphaOf(int group) => group < 0 ? 1 : _alphas[group];

    internal Rect ClipOf(int mask) => _clips[mask];

    bool LetsInput(int group)
    {
        for (; group >= 0; group = _groups[group].Parent)
        {
            if (!_groups[group].Group.BlocksInput) return false;
            if (_groups[group].Group.IgnoresParents) return true;
        }
        return true;
    }

    void Collect()
    {
        _treeVersion = GameLoop.Current.TreeVersion;
        Recycle(_root);
        _masks.Clear();
        _groups.Clear();
        foreach (var scene in Scenes.Loaded) Walk(scene);
        Walk(Scenes.Lasting);
        if (_clips.Length < _masks.Count) Array.Resize(ref _clips, _masks.Count * 2);
        if (_alphas.Length < _groups.Count) Array.Resize(ref _alphas, _groups.Count * 2);
        Flatten();
    }

    void Walk(Scene scene)
    {
        foreach (var root in scene.Roots) Walk(root.Transform, new Surroundings(_root, null, -1, -1, true));
    }

    /// What a part of the tree inherits: among whom it is sorted, which canvas draws it, what hides it.
    readonly record struct Surroundings(Sheaf Neighbours, Sheaf? Canvas, int Mask, int Group, bool ReceivesInput);

    void Walk(Transform at, Surroundings around)
    {
        if (!at.Object.Active) return;
        var components = at.Object.Components;
        var hasContent = false;
        // What changes the surroundings counts for its own object too, wherever it stands in the list.
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Layered { ActiveAndEnabled: true } layered)
                switch (layered)
                {
                    case AlphaGroup group:
                        _groups.Add((group, around.Group));
                        around = around with { Group = _groups.Count - 1 };
                        break;
                    case RectMask mask:
                        _masks.Add((mask, around.Mask));
                        around = around with { Mask = _masks.Count - 1 };
                        break;
                    case SortingGroup group:
                        var sorted = Open(around.Neighbours, group, group);
                        around = around with { Neighbours = sorted, Canvas = around.Canvas is null ? null : Open(sorted, group, null) };
                        break;
                    case Canvas canvas:
                        if (around.Canvas is null || canvas.OverrideSorting)
                            around = around with { Canvas = Open(around.Neighbours, canvas, canvas), ReceivesInput = canvas.ReceivesInput };
                        else if (!canvas.ReceivesInput)
                            around = around with { ReceivesInput = false };
                        break;
                    default:
                        hasContent = true;
                        break;
                }
        for (var i = 0; hasContent && i < components.Count; i++)
        {
            if (components[i] is not Layered { ActiveAndEnabled: true } layered || layered is AlphaGroup or RectMask or SortingGroup or Canvas) continue;
            var sheaf = layered switch
            {
                ISorted sorted => Open(around.Neighbours, layered, sorted),
                Graphic => around.Canvas,
                _ => around.Canvas ?? Open(around.Neighbours, layered, null),
            };
            sheaf?.Items.Add(new DrawItem(layered, layered as Drawable, around.Mask, around.Group, around.ReceivesInput));
        }
        for (var i = 0; i < at.ChildCount; i++) Walk(at[i], around);
    }

    Sheaf Open(Sheaf among, Layered owner, ISorted? sorting)
    {
        var sheaf = _spare.Count > 0 ? _spare.Pop() : new Sheaf();
        (sheaf.Owner, sheaf.Sorting, sheaf.Number) = (owner, sorting, among.Parts.Count);
        among.Parts.Add(sheaf);
        return sheaf;
    }

    void Recycle(Sheaf sheaf)
    {
        foreach (var part in sheaf.Parts)
        {
            Recycle(part);
            _spare.Push(part);
        }
        sheaf.Parts.Clear();
        sheaf.Items.Clear();
        (sheaf.Owner, sheaf.Sorting) = (null, null);
    }

    void Flatten()
    {
        _items.Clear();
        Add(_root);
    }

    void Add(Sheaf sheaf)
    {
        _items.AddRange(sheaf.Items);
        sheaf.Sort();
        foreach (var part in sheaf.Parts) Add(part);
    }

    /// What stays together in the order: one thing of the world, all that a canvas draws, or a group with parts of its own.
    sealed class Sheaf
    {
        public Layered? Owner;
        public ISorted? Sorting;
        public int Number;
        public readonly List<DrawItem> Items = [];
        public readonly List<Sheaf> Parts = [];
        (int Layer, int Order, float Depth) _key;

        /// Reads where every part lies now, and whether the last order still holds.
        public bool IsSorted()
        {
            var sorted = true;
            for (var i = 0; i < Parts.Count; i++)
            {
                Parts[i].ReadKey();
                sorted &= i == 0 || Parts[i - 1].CompareTo(Parts[i]) <= 0;
                sorted &= Parts[i].Parts.Count == 0 || Parts[i].IsSorted();
            }
            return sorted;
        }

        public void Sort()
        {
            // Nearly sorted as a rule: moving single parts is the quickest way, and it allocates nothing.
            for (var i = 0; i < Parts.Count; i++)
            {
                var part = Parts[i];
                part.ReadKey();
                var at = i;
                for (; at > 0 && Parts[at - 1].CompareTo(part) > 0; at--) Parts[at] = Parts[at - 1];
                Parts[at] = part;
            }
        }

        void ReadKey() => _key = (
            Sorting is null ? 0 : SortingLayers.DepthOf(Sorting.SortingLayer), Sorting?.SortingOrder ?? 0, -Owner!.Transform.LocalToWorld.M43);

        int CompareTo(Sheaf other)
        {
            var order = _key.CompareTo(other._key);
            return order != 0 ? order : Number.CompareTo(other.Number);
        }
    }
}

/// One thing in the order, and what the objects above it do to it: numbers of the nearest mask and alpha group, or -1.
readonly record struct DrawItem(Layered Target, Drawable? Drawable, int Mask, int Group, bool ReceivesInput);
