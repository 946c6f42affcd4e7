using System.Text;
using System.Text.RegularExpressions;

namespace KestovarWords.Server;

/// The pages that the game links to. They are written as texts and dressed here.
static partial class Pages
{
    const string Style = "pages.css";

    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "pages");

    /// False for what is no page.
    public static async Task<bool> TryAnswerAsync(HttpContext context)
    {
        var name = context.Request.Path.Value!.Trim('/');
        var isStyle = name == Style;
        // Only plain names: a path could lead out of the folder.
        var file = Path.Combine(Folder, isStyle ? Style : name + ".md");
        if (!HttpMethods.IsGet(context.Request.Method) || !isStyle && !PageName().IsMatch(name) || !File.Exists(file)) return false;
        var text = await File.ReadAllTextAsync(file);
        context.Response.ContentType = isStyle ? "text/css" : "text/html";
        await context.Response.WriteAsync(isStyle ? text : Dress(text));
        return true;
    }

    /// Headings, paragraphs, strong words and code are all that our texts need.
    static string Dress(string text)
    {
        var (title, body) = ("", new StringBuilder());
        foreach (var paragraph in text.Trim().Split("\n\n"))
        {
            var words = Code().Replace(Strong().Replace(Escape(paragraph), "<strong>$1</strong>"), "<code>$1</code>");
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

    static string Escape(string text) => text.Replace("&", "&amp;").Replace("<", "&lt;").Replace(">", "&gt;");

    [GeneratedRegex("^[a-z]+$")]
    private static partial Regex PageName();

    [GeneratedRegex(@"\*\*(.+?)\*\*")]
    private static partial Regex Strong();

    [GeneratedRegex("`(.+?)`")]
    private static partial Regex Code();
}
