using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.PhoneServices;

namespace KestovarWords.Settings;

public interface ISupportDesk
{
    /// True when the message has arrived.
    Task<bool> SendRequest(string name, string email, string message);
}

/// A player's message, with what helps to answer it.
public sealed record SupportRequestModel(string Name, string Email, string Message, IReadOnlyList<SupportField> CustomFields);

/// The support knows each fact by a number.
public readonly record struct SupportField(long Id, string Value);

public sealed class SupportResponseModel
{
    public bool Success { get; set; }
}

public sealed class SendSupportRequestNetworkCommand(SupportRequestModel requestModel)
    : PostCommand<SupportRequestModel, SupportResponseModel>(Url.Support.SendRequest, requestModel);

/// Leaves messages with the game server, which keeps them for the support.
public sealed class SupportDesk(
    INetworkCommandExecutionStrategyBuilder strategyBuilder,
    IUserDataRepository userData,
    IApplicationSupport application,
    IConnectionListener connectionListener,
    INative native) : ISupportDesk
{
    public async Task<bool> SendRequest(string name, string email, string message)
    {
        string[] facts =
        [
            userData.Id,
            "Android",
            application.Version,
            $"Desktop {native.DeviceMachineType}",
            connectionListener.IsConnected ? "ReachableViaLocalAreaNetwork" : "NotReachable",
        ];
        var request = new SupportRequestModel(name, email, message, [.. facts.Select((fact, index) => new SupportField(index + 1, fact))]);
        var result = await strategyBuilder.Build().ExecuteAsync(new SendSupportRequestNetworkCommand(request));
        return result.Response is { Success: true };
    }
}
