#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum BalancePlacementTypeDTO : short
{
    Horizontal = 0,
    Vertical = 1,
}

/// One crossword: its words in their order.
public sealed class BalanceCrosswordDTO : IdentityModelGuid
{
    public List<BalanceWordDTO> Words { get; set; }
}

/// A word of a crossword and its place in the grid.
public sealed class BalanceWordDTO : IdentityModelGuid, IWordSource
{
    public int StartRow { get; set; }
    public int StartColumn { get; set; }
    public BalancePlacementTypeDTO Placement { get; set; }
    public int Index { get; set; }
    public BalanceQuestionDTO Question { get; set; }

    public string Answer => Question.Answer;

    public bool IsHorizontal => Placement == BalancePlacementTypeDTO.Horizontal;
}

/// A clue and its answer.
public sealed class BalanceQuestionDTO : IdentityModelGuid
{
    public Guid CategoryId { get; set; }
    public BalanceCategoryDTO Category { get; set; }
    public string Clue { get; set; }
    public string Answer { get; set; }
    public string LeadIn { get; set; }
}

/// What a clue is about.
public sealed class BalanceCategoryDTO : IdentityModelGuid
{
    public string Name { get; set; }
}
