/*
 * Makes request handlers for the sample server that answer wrongly, picked by the name that a
 * test's data gives. An unknown name throws, so a slip in that data fails at once. Redirect is
 * also used directly, with a target of the test's own.
 */
using Microsoft.AspNetCore.Http;

namespace Saucepan.Play.Backend;

/// <summary>Ways in which a server can misbehave.</summary>
internal static class BadAnswers
{
    public static RequestDelegate Named(string name) =>
        name switch
        {
            "garbage" => context => context.Response.WriteAsync("<html>Welcome to the hotel"),
            "cut off" => CutOff,
            "endless" => Endless,
            "redirected to a file" => Redirect("file:///etc/hostname"),
            "redirected to nonsense" => Redirect("//:::"),
            "redirected in a circle" => Redirect("/"),
            "status 503" => Unavailable,
            _ => throw new ArgumentException(name),
        };

    public static RequestDelegate Redirect(string target, int status = 302) =>
        context =>
        {
            (context.Response.StatusCode, context.Response.Headers.Location) = (status, target);
            return Task.CompletedTask;
        };

    // What does arrive would pass for a whole answer.
    private static Task CutOff(HttpContext context)
    {
        // The header promises 1000 bytes and 10 are sent, so the length is the one sign that
        // something is missing.
        context.Response.ContentLength = 1000;
        return context.Response.WriteAsync("""{"code":0}""");
    }

    private static Task Unavailable(HttpContext context)
    {
        context.Response.StatusCode = 503;
        // The same body as a good answer, so the status alone tells of the failure.
        return context.Response.WriteAsync("""{"code":0}""");
    }

    private static async Task Endless(HttpContext context)
    {
        var chunk = new byte[1 << 16];
        // Ends when the client hangs up; a reader without a limit of its own would go on for good.
        while (!context.RequestAborted.IsCancellationRequested)
            await context.Response.Body.WriteAsync(chunk);
    }
}
