/*
 * Answers GET requests for the stylesheet, the control panel and the texts in the pages folder.
 * TryAnswerAsync goes by method and path alone; false means that the response is untouched, so the
 * request can still go to the call table. Dress builds the HTML anew for each request, so an
 * edited text shows without a restart.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace KestovarWords.Server;

/// The pages that the game links to. They are written as texts and dressed here.
static partial class Pages
{
    const string Style = "pages.css", Panel = "controls.html";

    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "pages");

    /// False for what is no page.
    public static async Task<bool> TryAnswerAsync(HttpContext context, bool hasPanel)
    {
        var name = context.Request.Path.Value!.Trim('/');
        if (!HttpMethods.IsGet(context.Request.Method)) return false;
        if (name == Style || name == Panel && hasPanel)
        {
            context.Response.ContentType = name == Style ? "text/css" : "text/html";
            await context.Response.SendFileAsync(Path.Combine(Folder, name));
            return true;
        }
        // Only plain names: a path could lead out of the folder.
        var file = Path.Combine(Folder, name + ".md");
        // The pattern is asked first, so a name such as "Service/Ping" never reaches the disk.
        if (!PageName().IsMatch(name) || !File.Exists(file)) return false;
        context.Response.ContentType = "text/html";
        await context.Response.WriteAsync(Dress(await File.ReadAllTextAsync(file)));
        return true;
    }

    /// Headings, paragraphs, strong words and code are all that our texts need.
    static string Dress(string text)
    {
        var (title, body) = ("", new StringBuilder());
        foreach (var paragraph in text.Trim().Split("\n\n"))
        {
            // Escaping comes first: after the other two it would turn their own tags into visible
            // text.
            var words = Code().Replace(Strong().Replace(Escape(paragraph), "<strong>$1</strong>"), "<code>$1</code>");
            // The last heading of this kind gives the page its title; without one it stays empty.
            if (words.StartsWith("# ")) body.Append($"<h1>{title = words[2..]}</h1>\n");
            else if (words.StartsWith("## ")) body.Append($"<h2>{words[3..]}</h2>\n");
            else body.Append($"<p>{words}</p>\n");
        }
        return $"""
            <!DOCTYPE html>
            <html lang="en">
            <head>
            <meta charset="utf-8">
            <meta name="viewport" content="width=device-width">
            <title>{title} · Kestovar Words!</title>
            <link rel="stylesheet" href="{Style}">
            </head>
            <body>
            <main>
            {body}</main>
            </body>
            </html>
            """;
    }

    /// <summary>
    /// The ampersand goes first: otherwise "&lt;" would become "&amp;lt;" and then "&amp;amp;lt;".
    /// </summary>
    static string Escape(string text) => text.Replace("&", "&amp;").Replace("<", "&lt;").Replace(">", "&gt;");

    [GeneratedRegex("^[a-z]+$")]
    private static partial Regex PageName();

    /// <summary>
    /// Lazy, so that "**a** and **b**" gives two strong words and not one long one.
    /// </summary>
    [GeneratedRegex(@"\*\*(.+?)\*\*")]
    private static partial Regex Strong();

    [GeneratedRegex("`(.+?)`")]
    private static partial Regex Code();
}
