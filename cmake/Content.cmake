# Bakes content/ into the asset tree beside bin/, where the programs look for it.
add_custom_target(assets ALL)
