/*
 * Finds the crossword shapes for a given number of words by trying boards of 3 by 3 up to 9 by 7
 * with each kind of symmetry. A Board lists the possible slots grouped with their mirror images,
 * and Extend adds group after group, with Fits refusing bad neighbours and Keep judging the
 * finished set. Squares are bits of a ulong, held apart for across and down words, so crossings
 * are simply the bits set in both. Shapes then merges duplicates and sorts by beauty.
 */
using System.Numerics;

namespace KestovarWords.ContentSmith;

/// Every balanced shape that a level's words can form between top bar and clue, the prettiest first.
/// Shapes come from adding words together with their mirror images, so that each one is symmetric.
public static class SilhouetteBook
{
    /// With at most 63 cells a shape fits one machine word; a player gets windows of a comfortable size.
    const int LargestWidth = 9, LargestHeight = 7;
    /// <summary>
    /// The upper limit holds on the widest board too: a row of nine squares never gets a word of
    /// nine letters.
    /// </summary>
    const int ShortestWord = 3, LongestWord = 8;
    const int MostCrossings = 3;

    enum Symmetry { LeftRight, HalfTurn, TopBottom }

    public static IReadOnlyList<Silhouette> Shapes(int words)
    {
        // The second argument of Range is a count: 9 - 2 = 7 widths, from 3 to 9, and 7 - 2 = 5
        // heights, from 3 to 7.
        var boards = from width in Enumerable.Range(3, LargestWidth - 2)
                     from height in Enumerable.Range(3, LargestHeight - 2)
                     from symmetry in Enum.GetValues<Symmetry>()
                     select new Board(width, height, symmetry, words);
        // Each board fills only its own lists, so boards can run side by side. One shape may turn
        // up under several symmetries, and the copy with the highest beauty stays. The key needs
        // no height, because a kept shape touches the top and bottom edges and its cells and width
        // already settle it.
        return [.. boards.AsParallel().AsOrdered()
            .SelectMany(board => board.Shapes())
            .GroupBy(shape => (shape.Width, shape.Cells, shape.Slots.Count(slot => slot.IsAcross)))
            .Select(same => same.MaxBy(shape => shape.Beauty)!)
            .OrderByDescending(shape => shape.Beauty)
            .ThenBy(shape => shape.Width).ThenBy(shape => shape.Cells)];
    }

    sealed class Board
    {
        readonly int _width, _height, _words;
        readonly Symmetry _symmetry;
        readonly ulong _all, _leftEdge, _rightEdge, _topEdge, _bottomEdge;
        readonly List<Piece[]> _groups = [];
        readonly List<Piece> _placed = [];
        readonly List<Silhouette> _found = [];

        readonly record struct Piece(Slot Slot, ulong Cells, ulong Ends);

        public Board(int width, int height, Symmetry symmetry, int words)
        {
            (_width, _height, _symmetry, _words) = (width, height, symmetry, words);
            // The largest board uses 63 bits. With 64 the shift would wrap round to 1 and leave an
            // empty mask.
            _all = (1ul << (width * height)) - 1;
            for (var row = 0; row < height; row++)
                (_leftEdge, _rightEdge) = (_leftEdge | Cell(row, 0), _rightEdge | Cell(row, width - 1));
            for (var column = 0; column < width; column++)
                (_topEdge, _bottomEdge) = (_topEdge | Cell(0, column), _bottomEdge | Cell(height - 1, column));
            FindGroups();
        }

        public IReadOnlyList<Silhouette> Shapes()
        {
            // Results are added to the board's own list, so a second call would add the same
            // shapes again.
            Extend(0, 0, 0);
            return _found;
        }

        /// <summary>
        /// Squares are numbered row by row: on a board 5 wide, row 2 and column 3 give bit 13. A
        /// square off the board gives no bit, so a word at the edge has nothing to check beyond its
        /// end.
        /// </summary>
        ulong Cell(int row, int column) =>
            row < 0 || column < 0 || row >= _height || column >= _width ? 0 : 1ul << (row * _width + column);

        void FindGroups()
        {
            var seen = new HashSet<Slot>();
            foreach (var across in (bool[])[true, false])
                for (var row = 0; row < _height; row++)
                    for (var column = 0; column < _width; column++)
                    {
                        var room = Math.Min(LongestWord, across ? _width - column : _height - row);
                        for (var length = ShortestWord; length <= room; length++)
                        {
                            var slot = new Slot(across, row, column, length);
                            if (!seen.Add(slot))
                                continue;
                            // An image that is already in the set can only be the slot itself,
                            // which then forms a group of one. Slots met earlier as an image were
                            // skipped above, so each pair is listed once.
                            var image = Image(slot);
                            _groups.Add(seen.Add(image) ? [PieceOf(slot), PieceOf(image)] : [PieceOf(slot)]);
                        }
                    }
        }

        Slot Image(Slot slot)
        {
            // The image starts where the mirrored word has its far end, so its length is taken off
            // too: on a board 9 wide, a word of 3 from column 1 lands at 9 - 3 - 1 = 5.
            var (rows, columns) = slot.IsAcross ? (1, slot.Length) : (slot.Length, 1);
            return slot with
            {
                Row = _symmetry == Symmetry.LeftRight ? slot.Row : _height - rows - slot.Row,
                Column = _symmetry == Symmetry.TopBottom ? slot.Column : _width - columns - slot.Column,
            };
        }

        Piece PieceOf(Slot slot)
        {
            ulong cells = 0;
            for (var letter = 0; letter < slot.Length; letter++)
                cells |= Cell(slot.RowOf(letter), slot.ColumnOf(letter));
            // Ends are the squares just before the first letter and just after the last; Fits
            // wants them empty, or the word would read on.
            return new Piece(slot, cells, Cell(slot.RowOf(-1), slot.ColumnOf(-1)) | Cell(slot.RowOf(slot.Length), slot.ColumnOf(slot.Length)));
        }

        void Extend(int from, ulong across, ulong down)
        {
            if (_placed.Count == _words)
            {
                Keep(across, down);
                return;
            }
            // Groups are taken in rising order only, so the same set isn't built twice in another
            // order.
            for (var index = from; index < _groups.Count; index++)
            {
                var group = _groups[index];
                // A pair may be too much where a single word still fits, so the search goes on
                // instead of stopping.
                if (_placed.Count + group.Length > _words)
                    continue;
                var (newAcross, newDown, added) = (across, down, 0);
                // The masks grow within the group, so the second word of a pair is also tested
                // against the first.
                foreach (var piece in group)
                {
                    if (!Fits(piece, newAcross, newDown))
                        break;
                    if (piece.Slot.IsAcross)
                        newAcross |= piece.Cells;
                    else
                        newDown |= piece.Cells;
                    _placed.Add(piece);
                    added++;
                }
                if (added == group.Length)
                    Extend(index + 1, newAcross, newDown);
                // Takes back just the words that were placed, which may be one of a pair. The
                // masks need no undoing, since each call holds its own copies.
                _placed.RemoveRange(_placed.Count - added, added);
            }
        }

        /// A new word may touch others only where it crosses them, or letters would read as words by accident.
        bool Fits(Piece piece, ulong across, ulong down)
        {
            var taken = across | down;
            if ((piece.Ends & taken) != 0)
                return false;
            if (piece.Slot.IsAcross)
            {
                // Squares where the word crosses a down word may have neighbours above and below;
                // the others may not. This also keeps an across word from sitting on the square
                // just below or above an earlier down word.
                var alone = piece.Cells & ~down;
                return (piece.Cells & across) == 0 && (((alone << _width) | (alone >> _width)) & _all & taken) == 0;
            }
            else
            {
                // The edge columns are masked out before the shift, or the last square of a row
                // would count as a neighbour of the first in the next: on a board 9 wide, bit 8
                // would become bit 9.
                var alone = piece.Cells & ~across;
                return (piece.Cells & down) == 0 && ((((alone & ~_rightEdge) << 1) | ((alone & ~_leftEdge) >> 1)) & taken) == 0;
            }
        }

        void Keep(ulong across, ulong down)
        {
            var cells = across | down;
            // A shape that leaves an edge free would turn up again on other boards, merely
            // shifted, and pass for a new one.
            if ((cells & _topEdge) == 0 || (cells & _bottomEdge) == 0 || (cells & _leftEdge) == 0 || (cells & _rightEdge) == 0)
                return;
            // The bits in both masks are the crossings; each word needs at least one and may have
            // three.
            foreach (var piece in _placed)
                if (BitOperations.PopCount(piece.Cells & across & down) is 0 or > MostCrossings)
                    return;
            // One crossing for each word isn't enough: two crossed pairs could still lie apart.
            if (!HangsTogether())
                return;
            var symmetry = _symmetry switch { Symmetry.LeftRight => 0.35, Symmetry.HalfTurn => 0.25, _ => 0.0 };
            _found.Add(new Silhouette(_width, _height, [.. _placed.Select(piece => piece.Slot)], across, down, symmetry));
        }

        bool HangsTogether()
        {
            var reached = _placed[0].Cells;
            // Passes over the words go on until one adds no square, because a word may be joined
            // only through another that comes later in the list.
            for (var grew = true; grew;)
            {
                grew = false;
                foreach (var piece in _placed)
                    if ((piece.Cells & reached) != 0 && (piece.Cells & ~reached) != 0)
                        (reached, grew) = (reached | piece.Cells, true);
            }
            return _placed.All(piece => (piece.Cells & ~reached) == 0);
        }
    }
}
