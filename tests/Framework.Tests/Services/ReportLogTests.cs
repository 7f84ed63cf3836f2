/*
 * Checks that HideHome puts a tilde for the home folder in a log, both as plain text and as JSON
 * writes it, with backslash or ö escaped.
 */
using System.Text;
using System.Text.Json;
using Tav.Diagnostics;

namespace Saucepan.Framework.Tests.Services;

public sealed class ReportLogTests
{
    [Theory]
    [InlineData(@"C:\Users\Anna")]
    [InlineData("/home/Jörg")]
    public void The_home_folder_names_nobody_also_where_the_log_has_it_as_json(string home)
    {
        var log = new StringBuilder($"{home}/a {JsonSerializer.Serialize(home)}");
        DebugLogDiagnosticsProvider.HideHome(log, home);
        Assert.Equal("~/a \"~\"", log.ToString());
    }
}
