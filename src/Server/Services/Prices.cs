/*
 * Reads the catalogue's price entries once, at construction, and answers each customPrices/get
 * request with those whose period has a turn at the current date.
 */
namespace Mirelglow.Backend;

/// <summary>Products that, for a while, cost what another product costs.</summary>
sealed class Prices
{
    sealed record Price(string Product, string ChargedAs, Period Period)
    {
        /// <summary>
        /// Null when the period yields no turn; OfType in the route then drops it, so the answer is
        /// an array without nulls, empty if no price applies.
        /// </summary>
        public JsonObject? ToJson(string game, long now) => Period.TurnAt(now) is not { } turn ? null : new()
        {
            ["_t"] = "CustomPrice", ["originProductId"] = Product, ["targetProductId"] = ChargedAs, ["gameId"] = game,
            ["startFrom"] = turn.From, ["startTo"] = turn.Until,
        };
    }

    public Prices(Ground ground)
    {
        var prices = ground.Catalogue.Section("prices").Children("price")
            .ConvertAll(entry => new Price(
                entry.OneOf("product", GameNames.Products), entry.OneOf("chargedAs", GameNames.Products), Period.Read(entry)));
        ground.Routes.Open("customPrices/get",
            call => prices.Select(price => price.ToJson(call.Query.Text("gameId"), ground.Date)).OfType<JsonObject>().ToJsonArray());
    }
}
