/*
 * Draws a level's crossword as a grid of letters with its list of clues below, for the program's
 * "print" mode.
 */
using System.Text;

namespace KestovarWords.ContentSmith;

/// Shows levels as plain text, so that a person can play them before any player does.
public static class Printout
{
    public static string Of(string title, IReadOnlyList<PlacedClue> words)
    {
        // The far end of the longest reach sets the size, plus one because cells count from 0. An
        // empty list of words makes Max throw.
        var (height, width) = (words.Max(word => word.Slot.RowOf(word.Slot.IsAcross ? 0 : word.Slot.Length - 1)) + 1,
            words.Max(word => word.Slot.ColumnOf(word.Slot.IsAcross ? word.Slot.Length - 1 : 0)) + 1);
        var cells = new char[height, width];
        // Crossing words write their shared cell twice, and the later word wins.
        foreach (var (clue, slot) in words)
            for (var letter = 0; letter < slot.Length; letter++)
                cells[slot.RowOf(letter), slot.ColumnOf(letter)] = clue.Answer[letter];

        var text = new StringBuilder().AppendLine(title);
        for (var row = 0; row < height; row++)
        {
            text.Append("    ");
            // Cells that no word touched still hold the zero character and become dots.
            for (var column = 0; column < width; column++)
                text.Append(cells[row, column] == 0 ? '·' : cells[row, column]).Append(' ');
            text.AppendLine();
        }
        // The widths only pad: longer answers or categories push the rest along uncut.
        foreach (var (clue, _) in words)
            text.AppendLine($"    {clue.Answer,-9} {clue.Difficulty} {clue.Category,-20} {clue.Text} ({clue.LeadIn})");
        return text.ToString();
    }
}
