using KestovarWords.Engine;

namespace KestovarWords.Net;

/// Keeps the cookie that the reply to an authorizing command brings, for a server that wants it back by name. Today's session has an ordinary one,
/// which WebClient keeps in memory alone.
public interface ISessionCookieProvider
{
    /// The reply headers that may bring it.
    string[] CookieNameCollection { get; }

    string GetCookies();
    string[] GetCookieCollection();
    void SetCookie(string name, string value);
    void ClearCookies();
    void SaveCookieFromResponse(IReadOnlyDictionary<string, string> headers, bool logged);
}

/// A session lasts no longer than the program: each start begins without a cookie.
public sealed class AuthorizeSessionCookieProvider : ISessionCookieProvider
{
    internal const string DefaultCookieName = "SET-COOKIE";
    const string Login = ".AspNetCore.Cookies=", Session = ".AspNetCore.Session=";

    public AuthorizeSessionCookieProvider() => ClearCookies();

    public string[] CookieNameCollection => [DefaultCookieName];

    public string GetCookies() => Preferences.GetString(DefaultCookieName);

    public string[] GetCookieCollection() => [GetCookies()];

    public void SetCookie(string name, string value)
    {
        if (GetCookies() == value) return;
        Preferences.SetString(DefaultCookieName, value);
        Preferences.Flush();
    }

    public void ClearCookies() => SetCookie(DefaultCookieName, "");

    public void SaveCookieFromResponse(IReadOnlyDictionary<string, string> headers, bool logged)
    {
        var found = false;
        foreach (var name in CookieNameCollection)
        {
            if (!headers.TryGetValue(name, out var value)) continue;
            SetCookie(name, ParseCookies(value));
            found = true;
        }
        // Only whether there is one: whoever reads a cookie in a log can play as this player.
        if (logged) Log.Info(found ? "Session Cookie saved" : "Session Cookie not in the header");
    }

    /// The server's two cookies without their attributes.
    public static string ParseCookies(string text) => $"{Pair(text, Login)}; {Pair(text, Session)}";

    static string Pair(string text, string name)
    {
        var start = text.IndexOf(name, StringComparison.Ordinal);
        return start < 0 ? "" : text[start..].Split(';')[0];
    }
}

/// Knows the cookie that another one keeps, and leaves it alone.
public sealed class ReadOnlySessionCookieProvider : ISessionCookieProvider
{
    public string[] CookieNameCollection => [AuthorizeSessionCookieProvider.DefaultCookieName];

    public string GetCookies() => Preferences.GetString(AuthorizeSessionCookieProvider.DefaultCookieName);

    public string[] GetCookieCollection() => [GetCookies()];

    public void SetCookie(string name, string value) { }

    public void ClearCookies() { }

    public void SaveCookieFromResponse(IReadOnlyDictionary<string, string> headers, bool logged) { }
}

/// Puts the session cookie on requests and takes it from replies.
public sealed class CookieHelper(ISessionCookieProvider sessionCookieProvider)
{
    public void SetCookieInRequest(IDictionary<string, string> headers)
    {
        if (sessionCookieProvider.GetCookies() is { Length: > 0 } cookies) headers["Cookie"] = cookies;
    }

    public void SaveCookieFromResponse(IReadOnlyDictionary<string, string> headers, bool logged) =>
        sessionCookieProvider.SaveCookieFromResponse(headers, logged);
}
