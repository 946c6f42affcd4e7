namespace KestovarWords.Data;

/// The accounts that the phone offers to whoever signs in.
public interface IKnownAccounts
{
    /// By their ids, whoever their provider is. Others stay.
    Task ForgetAsync(IReadOnlyCollection<string> ids);
}
